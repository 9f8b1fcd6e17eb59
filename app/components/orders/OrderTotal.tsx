import type { TextStyle } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { getLocalisedNumber } from '../../i18n/numbers'
import { text } from '../../theme/text'
import type { Fee, Totals } from '../../types/orders'
import { FeesTotals } from './FeesTotals'
import { OrderRow } from './OrderRow'

type Props = {
  sums: Totals
  fees?: Fee[]
  /** Of the order; without one the chosen country's. */
  countryCode?: string
  discountTitle: string
  /** Colours the discount and the total. */
  accent?: TextStyle
}

/** What an order costs, row by row as the server has it. Nothing here is computed by the app. */
export function OrderTotal({ sums, fees, countryCode, discountTitle, accent }: Props) {
  const { t, locale } = useTranslateText()
  const { discountedAmount, taxPercent, serviceFeePercent } = sums
  const percent = (value: number | null | undefined) => getLocalisedNumber(value, locale)
  // Null is a fee that has no percent.
  const hasServiceFee = serviceFeePercent !== undefined && serviceFeePercent !== 0
  const row = { hideCurrency: true, countryCode }
  const total = { ...text.name, ...accent }
  return (
    <>
      <OrderRow rowTitle={t('orderScreen.productsValue')} rowValue={sums.itemsSubtotal} {...row} />
      {!!discountedAmount && (
        <OrderRow
          rowTitle={discountTitle}
          rowValue={discountedAmount}
          negative={discountedAmount > 0}
          rowTitleStyle={accent}
          rowValueStyle={accent}
          {...row}
        />
      )}
      <OrderRow rowTitle={t('orderScreen.vat', { vat: percent(taxPercent) })} rowValue={sums.itemsTax} {...row} />
      <FeesTotals fees={fees} countryCode={countryCode} />
      {hasServiceFee && (
        <>
          <OrderRow
            rowTitle={t('paymentScreen.serviceFee', { tax: percent(serviceFeePercent) })}
            rowValue={sums.serviceFeeSubtotal}
            {...row}
          />
          <OrderRow
            rowTitle={t('paymentScreen.serviceTax', { tax: percent(taxPercent) })}
            rowValue={sums.serviceFeeTax}
            {...row}
          />
        </>
      )}
      <OrderRow
        rowTitle={t('orderScreen.total')}
        rowValue={sums.total}
        rowTitleStyle={total}
        rowValueStyle={total}
        countryCode={countryCode}
      />
    </>
  )
}
