import { useIsMutating, useMutation } from '@tanstack/react-query'
import type { TextKey, Translator } from '../i18n/translate'
import { analytics } from '../platform/analytics'
import type { EventParameters } from '../platform/analytics.types'
import { showDialog } from '../platform/dialogs'
import { getUserId } from '../selectors/session'
import {
  FIREBASE_GO_CART_CREATE_FAIL,
  FIREBASE_GO_CART_CREATE_SUCCESS,
  FIREBASE_GO_CART_DELETE,
  FIREBASE_GO_GUEST_COMPLETE_CART,
  FIREBASE_GO_GUEST_EXIT_CART,
} from '../state/analytics'
import { store } from '../state/store'
import type { GroupCart } from '../types/groupOrders'
import { CONFIRMED_CART_STATUS, INPROGRESS_CART_STATUS } from '../utils/groupOrders'
import { checkIfCartExists, findActiveCart, getCachedOwnerBasket } from './cachedCarts'
import { followSession } from './followSession'
import {
  comfirmGuestCart,
  createCart,
  exitCart,
  forgetCarts,
  hardExitGuestCart,
  listCarts,
  refetchCartsAfterChange,
  renewCarts,
  reopenGuestCart,
  safeExitGuestCart,
  type BasketOfCart,
  type NewCart,
} from './groupCarts'
import { alertError } from './groupOrderAlerts'
import { ENTER_GROUP, untilItemsAreSent } from './pendingItems'
import { queryClient } from './queryClient'
import { unlessDone } from './unlessDone'

/** Lets screens see that a guest's confirmation is on its way. */
export const CONFIRM_BASKET_MUTATION_KEY = 'CONFIRM_BASKET_MUTATION_KEY'
const LEAVE_CART_MUTATION_KEY = 'LEAVE_CART_MUTATION_KEY'
const createKey = [ENTER_GROUP, 'create']
export const joinKey = [ENTER_GROUP, 'join']

export const useIsCreatingGroupOrder = () => useIsMutating({ mutationKey: createKey }) > 0
export const useIsJoiningCart = () => useIsMutating({ mutationKey: joinKey }) > 0
export const isLeavingCart = () => queryClient.isMutating({ mutationKey: [LEAVE_CART_MUTATION_KEY] }) > 0

/** The server's list of carts tells whether a change has worked. */
export const unlessCart = (isDone: (cart: GroupCart | undefined) => boolean) =>
  unlessDone(listCarts, carts => isDone(findActiveCart(carts)))

/**
 * Starts a group order, and gives whether it is a new one. The customer may have begun or joined one on another phone: a
 * second cart would end it, with all that its members have chosen.
 */
export const useCreateCartMutation = (translate: Translator) =>
  useMutation({
    mutationKey: createKey,
    mutationFn: async (cart: NewCart) => {
      const isSameCustomer = followSession()
      if (checkIfCartExists(await listCarts()) || !isSameCustomer()) return false
      await createCart(cart).catch(unlessCart(cart => cart !== undefined))
      return true
    },
    // The invitation is made of the new list: without one the creation has failed.
    onSuccess: async (isNew, { cart: { deliveryMethod } }) => {
      await refetchCartsAfterChange()
      if (isNew) analytics.logEvent(FIREBASE_GO_CART_CREATE_SUCCESS, { deliveryMethod })
    },
    onMutate: followSession,
    onError: (_error, { cart: { deliveryMethod } }, isSameCustomer) => {
      if (!isSameCustomer?.()) return
      alertError(translate('checkoutScreen.groupOrder.createdError'))
      analytics.logEvent(FIREBASE_GO_CART_CREATE_FAIL, { deliveryMethod })
    },
  })

type Change<Variables> = {
  send: (variables: Variables) => Promise<unknown>
  /** Whether the cart shows the change. Nothing is left of one that the customer isn't in any more. */
  isDone: (cart: GroupCart | undefined, variables: Variables) => boolean
  errorText: TextKey
  mutationKey?: string[]
  /** Whether the shared cart has ended for this customer. */
  endsCart?: (variables: Variables) => boolean
  /** Logged before the request, whatever comes of it. */
  event?: (variables: Variables) => [name: string, parameters: EventParameters]
}

const findBasket = (cart: GroupCart | undefined, basketId: number) => cart?.baskets.find(({ id }) => id === basketId)

/** A change that shows once the list of carts has been read again. That this fails is no reason to try again. */
function useCartChange<Variables>(
  translate: Translator,
  { send, isDone, errorText, mutationKey, endsCart, event }: Change<Variables>,
) {
  return useMutation({
    mutationKey,
    mutationFn: (variables: Variables) => send(variables).catch(unlessCart(cart => isDone(cart, variables))),
    onMutate: variables => {
      if (event) analytics.logEvent(...event(variables))
      return followSession()
    },
    onSuccess: (_answer, variables) => {
      if (endsCart?.(variables)) forgetCarts()
      return renewCarts()
    },
    onError: (_error, _variables, isSameCustomer) => {
      if (!isSameCustomer?.()) return
      void showDialog({ title: translate('checkoutScreen.groupOrder.groupBasket'), message: translate(errorText) })
      // What was refused isn't offered any more: the host pays, or the cart has ended.
      void renewCarts()
    },
  })
}

export const useExitCartMutation = (translate: Translator) =>
  useCartChange(translate, {
    send: exitCart,
    isDone: (cart, id) => cart?.id !== id,
    endsCart: () => true,
    errorText: 'checkoutScreen.groupOrder.exitGroupOrder.error',
    event: cartId => [FIREBASE_GO_CART_DELETE, { cartId }],
  })

export const useConfirmGuestCartMutation = (translate: Translator) =>
  useCartChange(translate, {
    send: async (basket: BasketOfCart) => {
      await untilItemsAreSent()
      return comfirmGuestCart(basket)
    },
    isDone: (cart, { basketId }) => findBasket(cart, basketId)?.status === CONFIRMED_CART_STATUS,
    errorText: 'checkoutScreen.groupOrder.guestConfirmError',
    mutationKey: [CONFIRM_BASKET_MUTATION_KEY],
  })

export const useReopenGuestCartMutation = (translate: Translator) =>
  useCartChange(translate, {
    send: reopenGuestCart,
    isDone: (cart, { basketId }) => findBasket(cart, basketId)?.status === INPROGRESS_CART_STATUS,
    errorText: 'checkoutScreen.groupOrder.guestReopenError',
  })

const describe = ({ id, basketId }: BasketOfCart) => ({ cartId: id, basketId })

export const useSafeExitGuestCartMutation = (translate: Translator) =>
  useCartChange(translate, {
    send: safeExitGuestCart,
    isDone: (cart, { id }) => cart?.id !== id,
    endsCart: () => true,
    errorText: 'checkoutScreen.groupOrder.guestSafeExitError',
    mutationKey: [LEAVE_CART_MUTATION_KEY],
    event: basket => [FIREBASE_GO_GUEST_COMPLETE_CART, describe(basket)],
  })

export const useHardExitGuestCartMutation = (translate: Translator) =>
  useCartChange(translate, {
    send: hardExitGuestCart,
    isDone: (cart, { basketId }) => !findBasket(cart, basketId),
    // The host may also remove a guest.
    endsCart: ({ basketId }) => getCachedOwnerBasket(getUserId(store.getState()))?.id === basketId,
    errorText: 'checkoutScreen.groupOrder.guestHardExitError',
    mutationKey: [LEAVE_CART_MUTATION_KEY],
    event: basket => [FIREBASE_GO_GUEST_EXIT_CART, describe(basket)],
  })
