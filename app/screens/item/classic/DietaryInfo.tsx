/*
 * Shows the walking time that burns off the dish as a pill, which opens a popup with more facts
 * where the chosen country offers them. The time comes from useDietaryInfo for a single dish and
 * from the combo choices in the store for a combo. Whether the popup is open is the only state
 * kept here.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useFactPillStyles } from '../../../components/item/Allergens'
import { PopupModal } from '../../../components/PopupModal'
import { SectionHead } from '../../../components/SectionHead'
import { Text } from '../../../components/Text'
import { getReach, Touchable } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { getLocalisedNumber } from '../../../i18n/numbers'
import { SaltIcon, WalkIcon } from '../../../icons/nutrition'
import { getComboChoicesNutritionalInfo } from '../../../selectors/comboSections'
import { getChosenCountry } from '../../../selectors/countries'
import { text } from '../../../theme/text'
import type { Product } from '../../../types/catalogue'
import { DietaryFacts } from '../DietaryFacts'
import { useDietaryInfo } from '../useDietaryInfo'

/** How long it takes to burn the dish, or what was chosen in a combo. Some countries have more to tell. */
export function DietaryInfo({ product, isProductCombo }: { product: Product; isProductCombo: boolean }) {
  const { t, locale } = useTranslateText()
  const pill = useFactPillStyles()
  const styles = useDietaryInfoStyles()
  const { burnTime, showSaltIcon, isEnabled } = useDietaryInfo(product)
  // This is read for single dishes too, since hooks must run in the same order on each render. Its
  // value is used only when isProductCombo is true.
  const { totalCaloriesBurnTime } = useSelector(getComboChoicesNutritionalInfo)
  // No chosen country counts as having nothing to explain. The pill then still shows the time but
  // is disabled.
  const canBeExplained = !!useSelector(getChosenCountry)?.hasDietaryInfo
  const [isOpen, setIsOpen] = useState(false)
  // Both conditions come from the product itself, also for a combo, although the time shown for a
  // combo is the total of its choices. The check has to stay below the hooks.
  if (!isEnabled || burnTime === 0) return null
  // A dish with a burnTime of 45 passes 45 to the translation, whereas a combo passes
  // totalCaloriesBurnTime. The number is localised first and then serves both the visible text and
  // the accessibility label.
  const time = t('itemScreen.minsWalk', {
    time: getLocalisedNumber(isProductCombo ? totalCaloriesBurnTime : burnTime, locale),
  })
  // The popup asks for canBeExplained again beside isOpen, so it also goes away if the country
  // changes to one without dietary information while it is open.
  return (
    <>
      <SectionHead
        title={t('itemScreen.dietaryInformation')}
        end={
          <Touchable
            accessibilityLabel={`${t('itemScreen.dietaryInfoPopup.estimatedBurnTime')}${time}`}
            disabled={!canBeExplained}
            reach={getReach(36)}
            onPress={() => setIsOpen(true)}
            style={pill.pill}
          >
            {showSaltIcon && <SaltIcon size={20} />}
            <WalkIcon size={20} />
            <Text style={styles.text}>{time} </Text>
          </Touchable>
        }
      />
      {isOpen && canBeExplained && (
        <PopupModal
          title={t('itemScreen.dietaryInformation')}
          buttonText={t('itemScreen.dietaryInfoPopup.close')}
          onClose={() => setIsOpen(false)}
        >
          <View style={styles.facts}>
            <DietaryFacts burnTime={burnTime} showSaltIcon={showSaltIcon} />
          </View>
        </PopupModal>
      )}
    </>
  )
}

const useDietaryInfoStyles = createPaletteStyles(palette => ({
  text: { ...text.body, color: palette.maroon },
  facts: { gap: 12 },
}))
