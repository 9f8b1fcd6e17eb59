import { useTranslateText } from '../../contexts/locale'
import { getLocalisedNumber } from '../../i18n/numbers'
import type { NutritionRow } from '../../types/catalogue'
import { Accordion } from '../Accordion'
import { CaloriesReference } from './CaloriesReference'
import { FactRow } from './FactRow'

export type NutritionFact = Omit<NutritionRow, 'macros'> & Partial<Pick<NutritionRow, 'macros'>>

type Props = {
  calories: number | undefined
  /** Of the calories. */
  unit: string
  nutritionalInfo?: NutritionFact[]
  onOpen?: () => void
}

/** The calories, and below them where they come from. */
export function NutritionFacts({ calories, unit, nutritionalInfo = [], onOpen }: Props) {
  const { t, locale } = useTranslateText()
  const say = (value: number, what: string) => `${getLocalisedNumber(value, locale)} ${what}`
  return (
    <Accordion
      isHead
      title={t('itemScreen.nutritionalFacts')}
      text={`${getLocalisedNumber(calories?.toFixed(2), locale)} ${unit}`}
      onToggle={isOpen => {
        if (isOpen) onOpen?.()
      }}
    >
      {nutritionalInfo.map(({ quantity, name, calories: ofRow }, place) => (
        <FactRow key={place} name={say(quantity, name)} value={say(ofRow, t('itemScreen.kCalories'))} />
      ))}
      <CaloriesReference />
    </Accordion>
  )
}
