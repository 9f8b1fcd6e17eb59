import type { NavigationProp } from '@react-navigation/native'
import { useIsFocused } from '@react-navigation/native'
import { useContext, useEffect, useRef } from 'react'
import { useSelector, useStore } from 'react-redux'
import { useFetchLatestCartComplete } from '../../api/activeCart'
import { getCachedCurrentCart, getCachedIsHostBasket } from '../../api/cachedCarts'
import { useConfirmCartMutation, useReopenCartMutation } from '../../api/groupCartChanges'
import { refetchCartsAfterChange } from '../../api/groupCarts'
import { renewGroupCopy } from '../../components/groupOrders/copyGroupCart'
import { InternetContext } from '../../contexts/internet'
import { getOpenRoutes, navigate } from '../../platform/navigation'
import { getCheckingOut } from '../../selectors/checkout'
import { getOrderFlow } from '../../selectors/orderFlow'
import { getUserId } from '../../selectors/session'
import { doCreateBasket } from '../../state/basket'
import type { RootState } from '../../state/rootReducer'
import type { RootRoutes } from '../../types/routes'

type Navigation = NavigationProp<RootRoutes>

const refresh = () => refetchCartsAfterChange().catch(() => undefined)

/** The group order of which this customer is the host. A guest's payment is none of the others' business. */
function findOwnCart(state: RootState) {
  return getCachedIsHostBasket(getUserId(state)) ? getCachedCurrentCart() : undefined
}

/**
 * Guests can't change their baskets while the host pays: the cart is closed here, and opened again on leaving. True until
 * the host sees what all have chosen: a guest's last word may have come after the host's.
 */
export function useGroupOrderLock(navigation: Navigation) {
  const store = useStore<RootState>()
  const isFocused = useIsFocused()
  const { isConnected } = useContext(InternetContext)
  const userId = useSelector(getUserId)
  const channel = useSelector(getOrderFlow)
  const isOpen = useRef(true)
  // The list is also read again after another phone's change, and after an earlier visit's reopening has arrived.
  const cart = useFetchLatestCartComplete()
  const status = cart?.status
  const { mutate: reopen } = useReopenCartMutation({ onSuccess: refresh })
  const {
    mutate: confirm,
    isIdle,
    isPending,
  } = useConfirmCartMutation({
    async onSuccess() {
      if (isOpen.current) await refresh()
      const cart = findOwnCart(store.getState())
      // Left before the answers came.
      if (!isOpen.current && cart) reopen(cart.id)
    },
    // It may have ended on another phone: nobody pays for what can't be ordered any more.
    onError: refresh,
  })

  useEffect(() => {
    const cart = findOwnCart(store.getState())
    if (isFocused && isConnected && cart && status === 'in_progress') confirm({ id: cart.id, channel })
  }, [isFocused, isConnected, status, channel, confirm, store])

  // A payment that runs keeps what the host saw.
  const isHost = useRef(false)
  const isPaying = useSelector(getCheckingOut)
  useEffect(() => {
    if (isPaying) return
    const own = findOwnCart(store.getState())
    // Ended on the host's other phone: nothing is left to pay. A paid order has closed this screen already.
    if (!own && isHost.current && getOpenRoutes().includes('Payment')) navigate('Home')
    isHost.current = own !== undefined
    if (own?.status === 'confirmed' && renewGroupCopy(store)) store.dispatch(doCreateBasket())
  }, [cart, isPaying, store])

  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        isOpen.current = false
        const cart = findOwnCart(store.getState())
        if (cart?.status === 'confirmed') reopen(cart.id)
      }),
    [navigation, reopen, store],
  )
  return isPending || (isIdle && status === 'in_progress' && cart?.ownerId === userId)
}

/** The bank's page gives the cart back closed: the customer returns to the payment. */
export function useConfirmCartListener(navigation: Navigation) {
  const store = useStore<RootState>()
  const { mutate: confirm } = useConfirmCartMutation()
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        const state = store.getState()
        const cart = findOwnCart(state)
        if (cart) confirm({ id: cart.id, channel: getOrderFlow(state) })
      }),
    [navigation, confirm, store],
  )
}
