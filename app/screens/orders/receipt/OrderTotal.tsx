import { View } from 'react-native'
import { FeesTotals } from '../../../components/orders/FeesTotals'
import { OrderRow } from '../../../components/orders/OrderRow'
import { useTranslateText } from '../../../contexts/locale'
import { getLocalisedNumber } from '../../../i18n/numbers'
import { text } from '../../../theme/text'
import type { PlacedOrder } from '../../../types/orders'

/** The sums of an order as the server has them, in the order's own currency. */
export function OrderTotal({ order }: { order: PlacedOrder }) {
  const { t, locale } = useTranslateText()
  const { countryCode, discountedAmount, serviceFeePercent } = order
  const percent = (value: number | undefined) => getLocalisedNumber(value, locale)
  const row = { hideCurrency: true, countryCode }
  return (
    <View>
      <OrderRow rowTitle={t('orderScreen.productsValue')} rowValue={order.itemsSubtotal} {...row} />
      {!!discountedAmount && (
        <OrderRow rowTitle={t('orderScreen.specialOffer')} rowValue={discountedAmount} negative {...row} />
      )}
      <OrderRow
        rowTitle={t('orderScreen.vat', { vat: percent(order.taxPercent) })}
        rowValue={order.itemsTax}
        {...row}
      />
      <FeesTotals fees={order.fees} countryCode={countryCode} />
      {!!serviceFeePercent && (
        <>
          <OrderRow
            rowTitle={t('paymentScreen.serviceFee', { tax: percent(serviceFeePercent) })}
            rowValue={order.serviceFeeSubtotal}
            {...row}
          />
          <OrderRow
            rowTitle={t('paymentScreen.serviceTax', { tax: percent(order.taxPercent) })}
            rowValue={order.serviceFeeTax}
            {...row}
          />
        </>
      )}
      <OrderRow
        rowTitle={t('orderScreen.total')}
        rowTitleStyle={text.name}
        rowValue={order.total}
        rowValueStyle={text.name}
        countryCode={countryCode}
      />
    </View>
  )
}
