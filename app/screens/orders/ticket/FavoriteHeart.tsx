import { useState } from 'react'
import Animated from 'react-native-reanimated'
import { useDispatch, useSelector } from 'react-redux'
import { useCachedOrderQuery } from '../../../api/orders'
import { RenameFavoriteModal } from '../../../components/favorites/RenameFavoriteModal'
import { useHeartbeat } from '../../../components/favorites/useHeartbeat'
import { Touchable, touchArea } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { FavoriteHeartIcon } from '../../../icons/menu'
import { showFavoriteHeartIconForOrders } from '../../../selectors/favorites'
import { markFavorite } from '../../../state/orders'
import type { PlacedOrder } from '../../../types/orders'
import { getOrderStage, type OrderStage } from '../../../utils/orderStatuses'

type Props = {
  order: PlacedOrder
  /** What the dialog proposes. */
  favoriteName: string
  /** The stages in which an order has no heart yet, paid though it is. */
  hiddenIn?: OrderStage[]
}

const beforeKitchen: OrderStage[] = ['paid', 'submitted']

/** Keeps an order to be found again. */
export function FavoriteHeart({ order, favoriteName, hiddenIn = beforeKitchen }: Props) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const isOffered = useSelector(showFavoriteHeartIconForOrders)
  const { dataUpdatedAt } = useCachedOrderQuery(order.id)
  // Counts until the server's next answer, which may have refused it.
  const [pressed, setPressed] = useState<{ at: number; isMarked: boolean }>()
  const isMarked = pressed?.at === dataUpdatedAt ? pressed.isMarked : order.favorite
  const [isNaming, setIsNaming] = useState(false)
  const heart = useHeartbeat()
  const stage = getOrderStage(order)
  if (!isOffered || !stage || stage === 'paying' || hiddenIn.includes(stage)) return null

  const press = () => {
    heart.beat()
    setPressed({ at: dataUpdatedAt, isMarked: !isMarked })
    setIsNaming(!isMarked)
    dispatch(markFavorite(order.id, !isMarked, 'history'))
  }
  return (
    <>
      <Touchable
        testID="favorite-heart"
        pressedLook="same"
        accessibilityLabel={t('favoritesScreen.favorite')}
        aria-pressed={isMarked}
        onPress={press}
        style={touchArea}
      >
        <Animated.View style={heart.style}>
          <FavoriteHeartIcon size={22} makeHeartIconWhite={isMarked} />
        </Animated.View>
      </Touchable>
      <RenameFavoriteModal
        orderId={order.id}
        favoriteName={favoriteName}
        showModal={isNaming}
        closeModal={() => setIsNaming(false)}
      />
    </>
  )
}
