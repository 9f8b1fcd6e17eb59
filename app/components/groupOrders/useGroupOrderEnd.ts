import { useEffect, useRef } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { getActiveGroupCart } from '../../selectors/groupOrders'
import { getUserId } from '../../selectors/session'
import { clearDeliveryLocation } from '../../state/location'

/** A guest's app has followed the host's place of delivery. Their own next order must not go there. */
export function useGroupOrderEnd() {
  const dispatch = useDispatch()
  const cart = useSelector(getActiveGroupCart)
  const userId = useSelector(getUserId)
  const wasGuest = useRef(false)
  useEffect(() => {
    // A session that ends takes the customer away before the cart.
    if (cart && userId !== undefined) wasGuest.current = cart.ownerId !== userId
    if (cart || !wasGuest.current) return
    wasGuest.current = false
    dispatch(clearDeliveryLocation())
  }, [dispatch, cart, userId])
}
