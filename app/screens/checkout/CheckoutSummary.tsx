import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { AsterixRow } from '../../components/orders/AsterixRow'
import { OrderTotal } from '../../components/orders/OrderTotal'
import { SectionHead } from '../../components/SectionHead'
import { Spinner } from '../../components/Spinner'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { getFees, getTotalsFromBasket } from '../../selectors/checkout'
import { getIfDeliveryFlow } from '../../selectors/orderFlow'

/** What the server asks for the basket. */
export function CheckoutSummary() {
  const { t } = useTranslateText()
  return (
    <View>
      <AsterixRow repeatChar="*" />
      <SectionHead title={t('checkoutScreen.summary')} />
      <Sums />
    </View>
  )
}

/** As high as the rows that nearly every order has, so that little moves when they come: a delivery has fees, too. */
const getPending = (isDelivery: boolean) => ({ height: 26 * (isDelivery ? 5 : 3), justifyContent: 'center' }) as const

function Sums() {
  const { t } = useTranslateText()
  const { deepRed } = useColors()
  const totals = useSelector(getTotalsFromBasket)
  const fees = useSelector(getFees)
  const isDelivery = useSelector(getIfDeliveryFlow)
  if (!totals) return <Spinner theme="dark" styles={{ container: getPending(isDelivery) }} />
  return (
    <OrderTotal sums={totals} fees={fees} discountTitle={t('checkoutScreen.discount')} accent={{ color: deepRed }} />
  )
}
