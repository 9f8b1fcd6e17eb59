import { useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { getMoneyCountry } from '../../selectors/countries'
import type { LineComboSet } from '../../types/orders'
import { getComboChoiceText } from '../../utils/comboSections'
import { ChoiceRow } from './ChoiceRow'

type Props = {
  selectedComboSections: LineComboSet[]
  /** Of the order on whose receipt they stand. */
  countryCode?: string
}

/** What a combo is made of. Add-ons count once, however many combos the line has. */
export function ComboChoices({ selectedComboSections, countryCode }: Props) {
  const { locale } = useTranslateText()
  const country = useSelector(getMoneyCountry)
  return selectedComboSections.flatMap(set =>
    getComboChoiceText(set, locale, countryCode ?? country).map((choice, index) => (
      <ChoiceRow key={`${set.lineId}-${index}`} choice={choice} isPrinted={!!countryCode} hasRule={index > 0} />
    )),
  )
}
