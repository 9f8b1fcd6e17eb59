import { memo, type ReactNode } from 'react'
import { View } from 'react-native'
import { useDispatch } from 'react-redux'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { getLocalisedNumber } from '../../i18n/numbers'
import { NutritionalIcon } from '../../icons/nutrition'
import { trackAllergensClicked, trackDietaryClicked, trackNutritionalInfoClicked } from '../../state/analytics'
import { text } from '../../theme/text'
import type { Product } from '../../types/catalogue'
import { screenWidth } from '../../utils/layoutSizes'
import { useAllergenData, useCaloriesUnit, useCombinedCalories } from './facts'

export type SectionName = 'allergens' | 'nutrition' | 'dietary'

type Props = { product: Product; hasDietaryInfo: boolean; onPress: (section: SectionName) => void }

/** Short ways to what the page says further down. */
export const NutritionalAndAllergenInfo = memo(function NutritionalAndAllergenInfo({
  product,
  hasDietaryInfo,
  onPress,
}: Props) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useChipStyles()
  return (
    <View style={styles.row}>
      <CaloriesChip
        product={product}
        onPress={() => {
          dispatch(trackNutritionalInfoClicked())
          onPress('nutrition')
        }}
      />
      {hasDietaryInfo && (
        <Chip
          label={t('itemScreen.dietary')}
          onPress={() => {
            dispatch(trackDietaryClicked())
            onPress('dietary')
          }}
        />
      )}
      <AllergensChip
        product={product}
        onPress={() => {
          dispatch(trackAllergensClicked())
          onPress('allergens')
        }}
      />
    </View>
  )
})

/** Three chips share a row, and no word may break. What they lead to says the same in letters of any size. */
const GROWTH = screenWidth / 230

type ChipProps = { label: string; icon?: ReactNode; isWide?: boolean; onPress: () => void }

function Chip({ label, icon, isWide = false, onPress }: ChipProps) {
  const styles = useChipStyles()
  return (
    <Touchable onPress={onPress} style={[styles.chip, isWide && styles.wideChip]}>
      {icon}
      <Text maxFontSizeMultiplier={GROWTH} style={styles.text}>
        {label}
      </Text>
    </Touchable>
  )
}

type PartProps = { product: Product; onPress: () => void }

function CaloriesChip({ product, onPress }: PartProps) {
  const { locale } = useTranslateText()
  const calories = getLocalisedNumber(Math.ceil(useCombinedCalories(product)), locale)
  return <Chip isWide icon={<NutritionalIcon />} label={`${calories} ${useCaloriesUnit()}`} onPress={onPress} />
}

function AllergensChip({ product, onPress }: PartProps) {
  const { t } = useTranslateText()
  return useAllergenData(product).length > 0 ? <Chip label={t('itemScreen.allergens')} onPress={onPress} /> : null
}

const useChipStyles = createPaletteStyles(palette => ({
  row: { flexDirection: 'row', alignSelf: 'center', gap: 8, width: screenWidth - 40 },
  chip: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 44,
    paddingHorizontal: 6,
    borderRadius: 5,
    backgroundColor: palette.beige,
  },
  wideChip: { flexGrow: 1.1 },
  text: { ...text.caption, ...text.medium, flexShrink: 1, textAlign: 'center', color: palette.maroon },
}))
