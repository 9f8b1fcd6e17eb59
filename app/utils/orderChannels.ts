import type { TextKey } from '../i18n/translate'
import type { FeatureFlag } from '../types/configuration'
import type { GroupCart } from '../types/groupOrders'
import type { ChannelParts, OrderDeliveryMethod, OrderFlow, PlacedOrder } from '../types/orders'

/** Where the state of the location keeps the branch of a channel. */
export type BranchSlot = 'pickupRestaurant' | 'zolkThruRestaurant' | 'inStoreOrderRestaurant' | 'curbsideRestaurant'

/** The lists of branches that the server gives. */
export type BranchListName = 'branches' | 'zolkThruBranches'

/** How the customer says where: by an address, by a branch on the map, or by the code at a restaurant. */
type Place =
  | { place: 'address'; slot?: undefined; list?: undefined }
  | { place: 'map'; slot: BranchSlot; list: BranchListName }
  /** With a list the customer can change to another branch. The word stands in codes and links, before the branch's id. */
  | { place: 'code'; slot: BranchSlot; list?: BranchListName; codeWord: string }

/** All that the app knows of a way to order. What needs drawings or the store asks this table, or completes its own. */
export type OrderChannel = Place & {
  /** The channel as the server names it on baskets, carts and orders. */
  method: OrderDeliveryMethod
  /** Where an order tells how far this channel has come. */
  part: keyof ChannelParts
  /** Whether the order is brought to a car that the customer names. "ifWished": the customer ticks it. */
  toCar: 'always' | 'ifWished' | 'never'
  /** What the payment says of the branch's waiting time. "agreed": the customer may have to agree to it. */
  waitingTime: 'agreed' | 'shown' | 'none'
  /** What a shared cart calls it. Without a word the server takes no group orders there. */
  groupMethod?: GroupCart['deliveryMethod']
  /**
   * On its classic ticket the customer says "I have arrived", or shows a code. "arrivalWhereKnown": by what the branch
   * supports. Deliveries have a ticket of their own.
   */
  ticket: 'delivery' | 'arrival' | 'arrivalWhereKnown' | 'code'
  /** Whether lists of channels show it also when it can't be had. */
  staysListed: boolean
  /** The switch that opens its orders in the new screens. Without one they are always the classic ones. */
  newDesign?: FeatureFlag
  /** What the home screen calls it. */
  name: TextKey
  /** What stands above the place of the order. */
  placeTitle: TextKey
}

const channels = {
  delivery: {
    method: 'home_delivery',
    part: 'delivery',
    place: 'address',
    toCar: 'never',
    waitingTime: 'none',
    groupMethod: 'home_delivery',
    ticket: 'delivery',
    staysListed: true,
    newDesign: 'enableNewDeliveryDesign',
    name: 'homeScreen.deliveryButton',
    placeTitle: 'locationScreen.deliveryTo',
  },
  pickup: {
    method: 'pickup',
    part: 'pickup',
    place: 'map',
    slot: 'pickupRestaurant',
    list: 'branches',
    toCar: 'ifWished',
    waitingTime: 'agreed',
    groupMethod: 'pickup',
    ticket: 'arrivalWhereKnown',
    staysListed: true,
    newDesign: 'enableNewPickupDesign',
    name: 'locationScreen.pickup',
    placeTitle: 'locationScreen.restaurant',
  },
  online_drive_thru: {
    method: 'online_drive_thru',
    part: 'onlineDriveThru',
    place: 'map',
    slot: 'zolkThruRestaurant',
    list: 'zolkThruBranches',
    toCar: 'never',
    waitingTime: 'none',
    ticket: 'code',
    staysListed: false,
    name: 'locationScreen.zolkThru',
    placeTitle: 'locationScreen.zolkThruPickup',
  },
  in_store_order: {
    method: 'in_store_order',
    part: 'inStoreOrder',
    place: 'code',
    slot: 'inStoreOrderRestaurant',
    codeWord: 'store',
    toCar: 'never',
    waitingTime: 'shown',
    ticket: 'arrival',
    staysListed: false,
    newDesign: 'enableNewInstoreDesign',
    name: 'locationScreen.inStoreOrder',
    placeTitle: 'locationScreen.restaurant',
  },
  curbside: {
    method: 'curbside',
    part: 'curbside',
    place: 'code',
    slot: 'curbsideRestaurant',
    list: 'branches',
    codeWord: 'curbside',
    toCar: 'always',
    waitingTime: 'shown',
    ticket: 'arrival',
    staysListed: false,
    newDesign: 'enableNewCurbsideDesign',
    name: 'locationScreen.curbsideOrder',
    placeTitle: 'locationScreen.curbsidePickup',
  },
} as const satisfies Record<OrderFlow, OrderChannel>

export const ORDER_CHANNELS: Record<OrderFlow, OrderChannel> = channels

export const orderFlows = Object.keys(channels) as OrderFlow[]

type FlowBy<Way extends Place['place']> = {
  [Flow in OrderFlow]: (typeof channels)[Flow]['place'] extends Way ? Flow : never
}[OrderFlow]

/** The channels that order from a branch which the customer chooses. */
export type BranchFlow = FlowBy<'map' | 'code'>
export type MapFlow = FlowBy<'map'>
export type CodeFlow = FlowBy<'code'>
export type CodeWord = (typeof channels)[CodeFlow]['codeWord']

export const goesToAddress = (flow: OrderFlow): flow is FlowBy<'address'> => ORDER_CHANNELS[flow].place === 'address'
export const isChosenOnMap = (flow: OrderFlow): flow is MapFlow => ORDER_CHANNELS[flow].place === 'map'
export const isChosenByCode = (flow: OrderFlow): flow is CodeFlow => ORDER_CHANNELS[flow].place === 'code'

/** The channel of a code or link. */
export const findCodeFlow = (word: string | undefined) =>
  orderFlows.filter(isChosenByCode).find(flow => channels[flow].codeWord === word)

/**
 * The channel whose branches the customer sees when changing the place. One that is chosen by a code has no map of its
 * own: it shows that of the channel with the same branches.
 */
export const findShownFlow = (flow: OrderFlow) =>
  isChosenByCode(flow)
    ? orderFlows.find(other => isChosenOnMap(other) && ORDER_CHANNELS[other].list === ORDER_CHANNELS[flow].list)
    : flow

type OrderOfChannel = Pick<PlacedOrder, 'deliveryMethod'>

export const findFlow = ({ deliveryMethod }: OrderOfChannel) =>
  orderFlows.find(flow => ORDER_CHANNELS[flow].method === deliveryMethod)

/** The channel of an order; nothing for one that the server has learnt since. */
export function findChannelOfOrder(order: OrderOfChannel) {
  const flow = findFlow(order)
  return flow && ORDER_CHANNELS[flow]
}

/** How the customer comes for the order; nothing for one that is brought to the door. */
export function getPickupFlow(order: OrderOfChannel) {
  const flow = findFlow(order)
  return flow && !goesToAddress(flow) ? flow : undefined
}

/** From the confirmed channel to the one now chosen. "Pickup" stands for every channel but delivery. */
export const OrderFlowChange = {
  PICKUP_TO_PICKUP: 'pickupToPickup',
  DELIVERY_TO_PICKUP: 'deliveryToPickup',
  DELIVERY_TO_DELIVERY: 'deliveryToDelivery',
  PICKUP_TO_DELIVERY: 'pickupToDelivery',
} as const
