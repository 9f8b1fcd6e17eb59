import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { AsterixRow } from '../../components/orders/AsterixRow'
import { FeesTotals } from '../../components/orders/FeesTotals'
import { OrderRow } from '../../components/orders/OrderRow'
import { SectionHead } from '../../components/SectionHead'
import { Spinner } from '../../components/Spinner'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { getLocalisedNumber } from '../../i18n/numbers'
import { getFees, getTotalsFromBasket, isBasketLoading } from '../../selectors/checkout'
import { text } from '../../theme/text'

/** What the server asks for the order, row by row. Nothing here is computed by the app. */
export function CheckoutSummary() {
  const { t } = useTranslateText()
  return (
    <View>
      <AsterixRow repeatChar="*" />
      <SectionHead title={t('checkoutScreen.summary')} />
      <Totals />
    </View>
  )
}

function Totals() {
  const { t, locale } = useTranslateText()
  const styles = useSummaryStyles()
  const isLoading = useSelector(isBasketLoading)
  const totals = useSelector(getTotalsFromBasket)
  const fees = useSelector(getFees)
  if (!totals || isLoading) return <Spinner theme="dark" styles={{ container: styles.spinner }} />

  const percent = (value: number | undefined) => getLocalisedNumber(value, locale)
  const { discountedAmount, taxPercent, serviceFeePercent } = totals
  return (
    <>
      <OrderRow rowTitle={t('checkoutScreen.productsValue')} rowValue={totals.itemsSubtotal} hideCurrency />
      {!!discountedAmount && (
        <OrderRow
          rowTitle={t('checkoutScreen.discount')}
          rowValue={discountedAmount}
          negative={discountedAmount > 0}
          rowTitleStyle={styles.discount}
          rowValueStyle={styles.discount}
          hideCurrency
        />
      )}
      <OrderRow rowTitle={t('orderScreen.vat', { vat: percent(taxPercent) })} rowValue={totals.itemsTax} hideCurrency />
      <FeesTotals fees={fees} />
      {!!serviceFeePercent && (
        <>
          <OrderRow
            rowTitle={t('paymentScreen.serviceFee', { tax: percent(serviceFeePercent) })}
            rowValue={totals.serviceFeeSubtotal}
            hideCurrency
          />
          <OrderRow
            rowTitle={t('paymentScreen.serviceTax', { tax: percent(taxPercent) })}
            rowValue={totals.serviceFeeTax}
            hideCurrency
          />
        </>
      )}
      <OrderRow
        rowTitle={t('orderScreen.total')}
        rowValue={totals.total}
        rowTitleStyle={styles.total}
        rowValueStyle={styles.total}
      />
    </>
  )
}

const useSummaryStyles = createPaletteStyles(palette => ({
  spinner: { paddingVertical: 20 },
  discount: { color: palette.deepRed },
  total: { ...text.name, color: palette.deepRed },
}))
