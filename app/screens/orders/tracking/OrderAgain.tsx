import { useDispatch } from 'react-redux'
import { BeigeBottomButton } from '../../../components/BottomButton'
import { useTranslateText } from '../../../contexts/locale'
import { navigate } from '../../../platform/navigation'
import { doLoadOrderToBasket } from '../../../state/basket'
import type { PlacedOrder } from '../../../types/orders'

/** Puts the same dishes into the basket. */
export function OrderAgain({ order }: { order: PlacedOrder }) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  return (
    <BeigeBottomButton
      buttonText={t('orderScreen.newPickupDesign.cancelOrderScreen.orderAgainButton')}
      onPress={() => {
        navigate('Home')
        dispatch(doLoadOrderToBasket(order, 'home'))
      }}
    />
  )
}
