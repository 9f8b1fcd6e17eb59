import { useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { getMoneyCountry } from '../../selectors/countries'
import type { LineComboSet } from '../../types/orders'
import { getComboChoiceText } from '../../utils/comboSections'
import { ChoiceRow, type Pricing } from './ChoiceRow'

type Props = { selectedComboSections: LineComboSet[]; pricing?: Pricing }

/** What a combo is made of. Add-ons count once, however many combos the line has. */
export function ComboChoices({ selectedComboSections, pricing }: Props) {
  const { locale } = useTranslateText()
  const country = useSelector(getMoneyCountry)
  return selectedComboSections.flatMap(set =>
    getComboChoiceText(set, locale, pricing?.countryCode ?? country).map(({ optionText, totalPrice }, index) => (
      <ChoiceRow
        key={`${set.lineId}-${index}`}
        choice={optionText}
        total={totalPrice}
        pricing={pricing}
        hasRule={index > 0}
      />
    )),
  )
}
