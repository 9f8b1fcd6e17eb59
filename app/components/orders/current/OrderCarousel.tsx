import { useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { useTranslateText } from '../../../contexts/locale'
import { navigate, push } from '../../../platform/navigation'
import { isShownInNewDesign } from '../../../selectors/orderDesign'
import { getCurrentOrders, getOrdersAtHand } from '../../../selectors/orders'
import { doFetchOrders } from '../../../state/orders'
import type { RootState } from '../../../state/rootReducer'
import type { PlacedOrder } from '../../../types/orders'
import { CardCarousel } from '../../CardCarousel'
import { LetterLimit } from '../../letterLimit'
import { CurrentOrder } from './CurrentOrder'
import { OrderFloater } from './OrderFloater'

const getId = ({ id }: PlacedOrder) => id

/** One card for each order. It leads to its order. */
export function OrderCarousel() {
  const { t, isRTL } = useTranslateText()
  const orders = useSelector(getOrdersAtHand)
  const currentCount = useSelector(getCurrentOrders).length
  // Until the customer has turned to another card, the first place counts, whatever order stands there.
  const [chosenId, setChosenId] = useState<number>()
  const chosen = orders.findIndex(({ id }) => id === chosenId)
  const start = isRTL ? Math.max(0, currentCount - 1) : 0

  return (
    // With larger letters the cards would break words and hide the menu.
    <LetterLimit value={1.3}>
      <CardCarousel
        areAllInReach
        label={t('labels.currentOrders')}
        items={orders}
        getKey={getId}
        index={chosen < 0 ? start : chosen}
        onIndexChange={index => setChosenId(orders[index]?.id)}
        renderItem={order => <OrderCard order={order} />}
      />
    </LetterLimit>
  )
}

function OrderCard({ order }: { order: PlacedOrder }) {
  const dispatch = useDispatch()
  const { id } = order
  const isNew = useSelector((state: RootState) => isShownInNewDesign(state, order))
  if (isNew) return <OrderFloater order={order} onPress={() => navigate('OrderDetails', { id })} />

  const open = () => {
    dispatch(doFetchOrders(false))
    navigate('Order', { id })
  }
  const openQrCode = () => {
    push('Order', { id })
    navigate('QRCodeDetails', { id })
  }
  return <CurrentOrder currentOrder={order} onPress={open} onQRCodePress={openQrCode} />
}
