import { Accordion } from '../../components/Accordion'
import { CaloriesReference } from '../../components/item/CaloriesReference'
import { FactRow } from '../../components/item/FactRow'
import type { NutritionFact } from '../../components/item/NutritionFacts'
import { useTranslateText } from '../../contexts/locale'
import { getLocalisedNumber } from '../../i18n/numbers'
import type { Product } from '../../types/catalogue'
import { useCaloriesUnit, useCombinedCalories, useCombinedNutritionalInfo } from './facts'

/** The table of nutrition of the new page. */
export function NutritionalInfo({ product }: { product: Product }) {
  const { t } = useTranslateText()
  return (
    <Accordion title={t('itemScreen.nutritionalFacts')}>
      <Table product={product} />
    </Accordion>
  )
}

function Table({ product }: { product: Product }) {
  const { t, locale } = useTranslateText()
  const unit = useCaloriesUnit()
  const calories = Math.ceil(useCombinedCalories(product))
  const rows = useCombinedNutritionalInfo(product)
  const macros = addMacros(rows)
  const say = (value: number | undefined, itsUnit: string) => `${getLocalisedNumber(value, locale)} ${itsUnit}`
  return (
    <>
      <FactRow isHead name={t('itemScreen.calories')} value={say(calories, unit)} />
      {rows.map((row, place) => (
        <FactRow key={place} name={say(row.quantity, row.name)} value={say(row.calories, t('itemScreen.kCalories'))} />
      ))}
      {macros.some(([, value]) => value !== 0) && (
        <>
          <FactRow isHead name={t('itemScreen.macros')} />
          {macros.map(([name, value]) => (
            <FactRow key={name} name={name} value={say(value, t('itemScreen.gram'))} />
          ))}
        </>
      )}
      <CaloriesReference />
    </>
  )
}

/** In the order in which they are first met. Some products lack values. */
export function addMacros(rows: NutritionFact[]) {
  const totals = new Map<string, number>()
  for (const { name, value } of rows.flatMap(({ macros }) => macros ?? [])) {
    if (typeof value !== 'number' || Number.isNaN(value)) continue
    // Tenths can't be added exactly.
    totals.set(name, Number(((totals.get(name) ?? 0) + value).toPrecision(12)))
  }
  return [...totals]
}
