import { useMutation } from '@tanstack/react-query'
import type { TextKey, Translator } from '../i18n/translate'
import { analytics } from '../platform/analytics'
import type { EventParameters } from '../platform/analytics.types'
import {
  FIREBASE_GO_ITEM_ADD_FAIL,
  FIREBASE_GO_ITEM_ADD_SUCCESS,
  FIREBASE_GO_ITEM_DELETE_FAIL,
  FIREBASE_GO_ITEM_DELETE_SUCCESS,
  FIREBASE_GO_ITEM_UPDATE_FAIL,
  FIREBASE_GO_ITEM_UPDATE_SUCCESS,
} from '../state/analytics'
import type { BasketPayload } from '../types/basket'
import type { CartItem, GroupCart, IndividualBasket } from '../types/groupOrders'
import { alertError } from '../utils/groupOrderAlerts'
import { cartsKey, getAllCachedCarts, getCachedCurrentCart, getCachedOwnerBasket } from './cachedCarts'
import {
  createBasketItem,
  deleteBasketItem,
  refetchCartsAfterChange,
  updateBasketItem,
  type ItemAddress,
  type ItemValues,
} from './groupCarts'
import { queryClient } from './queryClient'

/** Shows a member's basket as it will be. Only the first cart counts: the others go. */
export const setOptimisticBasketUpdate = (changed: IndividualBasket) =>
  queryClient.setQueryData<GroupCart[]>(cartsKey, carts => {
    const [cart] = Array.isArray(carts) ? carts : []
    if (!cart) return []
    return [{ ...cart, baskets: cart.baskets.map(basket => (basket.userId === changed.userId ? changed : basket)) }]
  })

type ItemChange<Variables> = {
  send: (item: Variables) => Promise<unknown>
  /** The member's basket as it will be; nothing when there is nothing to show before the server has answered. */
  foresee: (item: Variables) => IndividualBasket | undefined
  errorText: TextKey
  getName: (item: Variables) => string
  events: { success: string; failure: string }
  /** For the events, which take no records. */
  describe: (item: Variables) => EventParameters
}

/** A change that the member sees at once, and that goes away again when the server refuses it. */
function useItemChange<Variables>(
  translate: Translator,
  { send, foresee, errorText, getName, events, describe }: ItemChange<Variables>,
) {
  return useMutation({
    mutationFn: send,
    onMutate: item => {
      const basket = foresee(item)
      if (!basket) return undefined
      const saved = getAllCachedCarts()
      setOptimisticBasketUpdate(basket)
      return saved
    },
    onSuccess: async (_answer, item) => {
      // The server has the change: an alert would invite the member to make it twice.
      await refetchCartsAfterChange().catch(() => undefined)
      analytics.logEvent(events.success, describe(item))
    },
    onError: (_error, item, saved) => {
      // Only in the same cart: after a sign-out there is none, or that of the next customer.
      queryClient.setQueryData<GroupCart[]>(cartsKey, carts => (carts?.[0]?.id === saved?.[0]?.id ? saved : carts))
      alertError(translate(errorText, { name: getName(item) }))
      analytics.logEvent(events.failure, describe(item))
      // What was put back may lack changes that the server has taken in the meantime.
      void refetchCartsAfterChange().catch(() => undefined)
    },
  })
}

type NewItem = ItemValues & { basketPayload: BasketPayload; userId: number }

/** The new item until the server has priced it. */
const makeProvisionalItem = ({ clientId, choices, comboChoices, basketPayload }: NewItem): CartItem => {
  const { item, lineId, quantity } = basketPayload
  return {
    id: lineId,
    clientId,
    product: {
      tarven_identifier: lineId,
      allergen_information: item.allergenInformation,
      calories: item.calories,
      description: item.description,
      id: item.id,
      image_url: item.imageUrl,
      transparent_image_url: item.transparentImageUrl,
      name: item.name,
      price: item.price,
    },
    quantity,
    total: item.price * quantity,
    choices,
    comboChoices,
  }
}

/** `optimistic` is off for the suggestions that go into the basket together with an item. */
export const useCreateBasketItemMutation = (translate: Translator, optimistic = true) =>
  useItemChange<NewItem>(translate, {
    send: createBasketItem,
    foresee: item => {
      const basket = optimistic ? getCachedOwnerBasket(item.userId) : undefined
      return basket && { ...basket, items: [...basket.items, makeProvisionalItem(item)] }
    },
    errorText: 'checkoutScreen.groupOrder.errors.addItem',
    getName: ({ basketPayload }) => basketPayload.item.name,
    events: { success: FIREBASE_GO_ITEM_ADD_SUCCESS, failure: FIREBASE_GO_ITEM_ADD_FAIL },
    describe: ({ basketPayload: { item, lineId, quantity }, userId }) => ({
      productId: item.id,
      lineId,
      quantity,
      userId,
    }),
  })

type ChangedItem = ItemValues & { userId: number; itemName: string }

export const useUpdateBasketItemMutation = (translate: Translator) =>
  useItemChange<ChangedItem>(translate, {
    send: updateBasketItem,
    foresee: ({ userId, clientId, quantity }) => {
      const basket = getCachedOwnerBasket(userId)
      if (!basket?.items.some(item => item.clientId === clientId)) return undefined
      return { ...basket, items: basket.items.map(item => (item.clientId === clientId ? { ...item, quantity } : item)) }
    },
    errorText: 'checkoutScreen.groupOrder.errors.updateItem',
    getName: ({ itemName }) => itemName,
    events: { success: FIREBASE_GO_ITEM_UPDATE_SUCCESS, failure: FIREBASE_GO_ITEM_UPDATE_FAIL },
    describe: ({ choices, comboChoices, ...item }) => item,
  })

export const useDeleteBasketItemMutation = (translate: Translator) =>
  useItemChange<ItemAddress & { itemName: string }>(translate, {
    send: deleteBasketItem,
    foresee: ({ basketId, clientId }) => {
      const basket = getCachedCurrentCart()?.baskets.find(({ id }) => id === Number(basketId))
      if (!basket?.items.some(item => item.clientId === clientId)) return undefined
      return { ...basket, items: basket.items.filter(item => item.clientId !== clientId) }
    },
    errorText: 'checkoutScreen.groupOrder.errors.deleteItem',
    getName: ({ itemName }) => itemName,
    events: { success: FIREBASE_GO_ITEM_DELETE_SUCCESS, failure: FIREBASE_GO_ITEM_DELETE_FAIL },
    describe: item => item,
  })
