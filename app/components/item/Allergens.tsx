import { View } from 'react-native'
import { useDispatch } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { viewAllergensModal } from '../../state/analytics'
import type { AllergenLabel } from '../../utils/allergens'
import { PopupModal } from '../PopupModal'
import { SectionHead } from '../SectionHead'
import { getReach, Touchable } from '../Touchable'
import { AllergenIcon } from './AllergenIcon'
import { AllergenNames } from './AllergenNames'

/** One drawing for each allergen. A press tells their names. */
export function Allergens({ allergenData, onPress }: { allergenData: AllergenLabel[]; onPress: () => void }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useFactPillStyles()
  const press = () => {
    dispatch(viewAllergensModal())
    onPress()
  }
  return (
    <SectionHead
      title={t('itemScreen.allergens')}
      end={
        <Touchable
          accessibilityLabel={allergenData.map(({ name }) => t(name)).join(', ')}
          reach={getReach(HEIGHT)}
          onPress={press}
          style={styles.pill}
        >
          {allergenData.map(label => (
            <AllergenIcon key={label.name} label={label} />
          ))}
        </Touchable>
      }
    />
  )
}

export function AllergensPopup({ allergenData, onClose }: { allergenData: AllergenLabel[]; onClose: () => void }) {
  const { t } = useTranslateText()
  return (
    <PopupModal
      title={t('allergensPopup.allergensPopupTitle')}
      buttonText={t('allergensPopup.close')}
      onClose={onClose}
    >
      <View testID="allergens-popup" style={words}>
        <AllergenNames allergenData={allergenData} />
      </View>
    </PopupModal>
  )
}

const HEIGHT = 36
const words = { gap: 12 }

/** Signs at the end of a head that explain themselves when they are pressed. */
export const useFactPillStyles = createPaletteStyles(palette => ({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: HEIGHT,
    paddingHorizontal: 12,
    borderRadius: 100,
    backgroundColor: palette.beige,
  },
}))
