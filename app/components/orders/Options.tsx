import { useSelector } from 'react-redux'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { CloseButton, SmallTickIcon } from '../../icons/signs'
import { getMoneyCountry } from '../../selectors/countries'
import type { LineOptionSet } from '../../types/orders'
import { getChoiceText } from '../../utils/itemOptions'
import { ChoiceRow } from './ChoiceRow'

type Props = {
  lineOptions: LineOptionSet[]
  /** Of the order on whose receipt they stand. */
  countryCode?: string
}

/** How the customer wanted a dish: with a tick what was added, with a cross what was left out. */
export function Options({ lineOptions, countryCode }: Props) {
  const { locale } = useTranslateText()
  const { text } = useColors()
  const country = useSelector(getMoneyCountry)
  return lineOptions.flatMap(set =>
    getChoiceText(set, locale, countryCode ?? country).map(({ optionText, isOptionAdditive }, index) => (
      <ChoiceRow
        key={`${set.lineId}-${index}`}
        sign={isOptionAdditive ? <SmallTickIcon /> : <CloseButton size="14" fillColor={text} />}
        choice={optionText}
        isPrinted={!!countryCode}
        hasRule={index > 0}
      />
    )),
  )
}
