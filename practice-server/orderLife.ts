import type { Names } from '../app/types/languages'
import type {
  ChannelStatus,
  HistoryStep,
  OrderDeliveryMethod,
  OrderItem,
  OrderStatus,
  PlacedOrder,
} from '../app/types/orders'
import { tellCustomer } from './push'
import { arrivalHeard, stepTexts } from './seed/orderTexts'
import { texts } from './seed/texts'
import { now, say, type StoredOrder, type World } from './world'

type Phase = HistoryStep['phase']

/** A moment in an order's life, in seconds after it was placed: what becomes of the order and of its channel's part. */
type OrderStep = { after: number; status?: OrderStatus; part?: ChannelStatus; phase?: Phase; estimated?: boolean }

const MINUTE = 60
const DRAFT_LIFE = 15 * MINUTE

/** The kitchen of this branch never answers. */
export const SILENT_KITCHEN = 18
const SUPER_BULK = 60
export const isSuperBulk = (items: OrderItem[]) => items.reduce((sum, item) => sum + item.quantity, 0) >= SUPER_BULK

const partNames = {
  home_delivery: 'delivery',
  pickup: 'pickup',
  curbside: 'curbside',
  in_store_order: 'inStoreOrder',
  online_drive_thru: 'onlineDriveThru',
} as const satisfies Record<OrderDeliveryMethod, keyof PlacedOrder>

export const deliveryMethods = Object.keys(partNames) as OrderDeliveryMethod[]

/** Sub-status, seconds after the restaurant has accepted the order, phase. */
const channelSteps: Record<OrderDeliveryMethod, [ChannelStatus, number, Phase][]> = {
  pickup: [
    ['pending', 0, 'preparation'],
    ['collecting', 20, 'preparation'],
    ['prepared', 60, 'collection'],
    ['completed', 180, 'completion'],
  ],
  home_delivery: [
    ['pending', 0, 'preparation'],
    ['collecting', 20, 'preparation'],
    ['prepared', 50, 'preparation'],
    ['out_for_delivery', 80, 'collection'],
    ['delivered', 170, 'completion'],
  ],
  curbside: [
    ['pending', 0, 'preparation'],
    ['collecting', 20, 'preparation'],
    ['prepared', 50, 'preparation'],
    ['out_for_delivery', 80, 'collection'],
    ['delivered', 140, 'completion'],
  ],
  in_store_order: [
    ['customer_arrived', 0, 'preparation'],
    ['collecting', 20, 'preparation'],
    ['prepared', 60, 'collection'],
    ['completed', 120, 'completion'],
  ],
  online_drive_thru: [
    ['placed', 0, 'preparation'],
    ['collecting', 20, 'preparation'],
    ['served', 80, 'completion'],
  ],
}

/** What only a control brings about. */
const sideSteps: Omit<OrderStep, 'after'>[] = [
  { part: 'customer_arrived', phase: 'preparation' },
  { part: 'scanned', phase: 'preparation' },
  { part: 'picked_up', phase: 'completion' },
  { part: 'uncollected', phase: 'completion' },
  { part: 'rejected', phase: 'completion' },
  { part: 'failed', phase: 'completion' },
  { status: 'Added' },
  { status: 'Received' },
  { status: 'Pending' },
]
const endings: OrderStatus[] = [
  'Cancelled',
  'Failed',
  'Expired',
  'Payment Failed',
  'Payment Refunded',
  'Payment Abandoned',
]

const partOf = (order: StoredOrder) => order[partNames[order.deliveryMethod]]

/** The one part of an order that is named after its channel, as it is before the restaurant has accepted. */
export function firstPart(channel: OrderDeliveryMethod) {
  const status = channelSteps[channel][0]?.[0] ?? 'pending'
  const meetsCustomer = channel === 'pickup' || channel === 'curbside'
  const part = { status, ...(meetsCustomer && { customerArrival: { checkedIn: false } }) }
  const parts: Partial<Pick<PlacedOrder, (typeof partNames)[OrderDeliveryMethod]>> = { [partNames[channel]]: part }
  return parts
}

export const cancelWindow = (world: World) => world.settings.adminConfiguration.cancellationWindowSeconds ?? 120

function stepsOf(world: World, order: StoredOrder): OrderStep[] {
  const accepted = cancelWindow(world) + 5
  const [first, ...others] = channelSteps[order.deliveryMethod].map(([part, after, phase]) => ({
    after: accepted + after,
    part,
    phase,
  }))
  const steps: OrderStep[] = [
    { after: 0, status: 'Processing' },
    { after: 2, status: 'Unsubmitted' },
    { after: 8, status: 'Submitted to POS' },
    { ...first, after: accepted, status: 'Accepted' },
    ...others,
    // A kitchen thinks longer about a very large order.
    ...(order.orderEpt?.orderType === 'super_bulk' ? [{ after: accepted + 30, estimated: true }] : []),
  ]
  return steps.sort((one, other) => one.after - other.after)
}

export const isOver = (world: World, order: StoredOrder) =>
  endings.includes(order.status) || order.stepsDone >= stepsOf(world, order).length

function estimate(order: StoredOrder) {
  if (!order.orderEpt || order.branchId === SILENT_KITCHEN) return
  const { orderType } = order.orderEpt
  order.pickupAt = order.createdAt + (orderType === 'normal' ? 15 : 90) * MINUTE
  order.orderEpt = { orderType, status: 'estimated', pickupAt: order.pickupAt }
  if (orderType === 'super_bulk') {
    order.orderEpt.pickupAtStart = order.pickupAt
    order.orderEpt.pickupAtEnd = order.pickupAt + 10 * MINUTE
  }
}

function setStatus(world: World, order: StoredOrder, status: OrderStatus, at: number) {
  order.status = status
  const kitchenEstimates = world.branches.some(({ id, isOrqEptActive }) => id === order.branchId && isOrqEptActive)
  if (status === 'Submitted to POS' && kitchenEstimates && order.deliveryMethod !== 'home_delivery') {
    order.orderEpt = { orderType: isSuperBulk(order.items) ? 'super_bulk' : 'normal', status: 'pending' }
  }
  if (status === 'Accepted') {
    order.posSettledTime = at
    if (order.deliveryMethod !== 'in_store_order') order.invoiceNumber = `INV-${order.id}`
    if (order.orderEpt?.orderType === 'normal') estimate(order)
  }
  if (status === 'Payment Refunded') order.refundedAmount = order.total
}

function setPart(order: StoredOrder, status: ChannelStatus, phase: Phase, at: number) {
  const part = partOf(order)
  const isFirst = status === 'pending' || status === 'placed'
  // A customer who came early is still there when the restaurant accepts the order.
  if (part && !(isFirst && part.status === 'customer_arrived')) part.status = status
  // The number that is called out at the counter.
  if (order.deliveryMethod === 'in_store_order' && status === 'collecting') order.invoiceNumber = '217'
  order.history.push({ phase, ...stepTexts[status], timestamp: new Date(at * 1000).toISOString() })
}

const news: Names = { en: 'There is news about your order', ar: 'هناك جديد بخصوص طلبك' }

function tell(world: World, order: StoredOrder, text = news, more: Record<string, string> = {}) {
  if (order.payment === 'silent') return
  const title = { en: `Order ${order.tarvenIdentifier}`, ar: `الطلب ${order.tarvenIdentifier}` }
  tellCustomer(world, order.customerId, { event: 'order', orderId: String(order.id), ...more }, title, text)
}

function take(
  world: World,
  order: StoredOrder,
  { status, part, phase, estimated }: Omit<OrderStep, 'after'>,
  at: number,
) {
  if (status === 'Unsubmitted' && order.payment === 'declined') {
    setStatus(world, order, 'Payment Failed', at)
    const customer = world.customers.find(({ id }) => id === order.customerId)
    return tell(world, order, news, { error: say(texts.cardDeclined, customer?.preferredLocale ?? 'en') })
  }
  if (status) setStatus(world, order, status, at)
  if (part && phase) setPart(order, part, phase, at)
  if (estimated) estimate(order)
  tell(world, order, part && stepTexts[part].statusDescription)
}

/** Ends an order before its time. */
export function endOrder(world: World, order: StoredOrder, status: OrderStatus) {
  take(world, order, { status }, now(world))
}

/** The customer is at the restaurant, and reads that it was heard. */
export function checkIn(world: World, order: StoredOrder) {
  const part = partOf(order)
  const lastStep = order.history.at(-1)
  if (part && 'customerArrival' in part && !part.customerArrival?.checkedIn) {
    part.customerArrival = { checkedIn: true }
    const timestamp = new Date(now(world) * 1000).toISOString()
    if (lastStep) order.history.push({ ...lastStep, statusDescription: arrivalHeard, timestamp })
  }
  if (part?.status === 'pending' || part?.status === 'placed') part.status = 'customer_arrived'
}

/** Takes the next step at once; false when there is none left. */
export function advance(world: World, order: StoredOrder, at = now(world)) {
  const step = isOver(world, order) ? undefined : stepsOf(world, order)[order.stepsDone]
  if (!step) return false
  order.stepsDone++
  take(world, order, step, at)
  return true
}

/** Takes steps until it is so; false when there are none left before. */
function advanceUntil(world: World, order: StoredOrder, isSo: () => boolean) {
  while (!isSo()) if (!advance(world, order)) return false
  return true
}

/** Takes all the steps that are left, each at its time. */
export function finish(world: World, order: StoredOrder) {
  for (const { after } of stepsOf(world, order).slice(order.stepsDone)) advance(world, order, order.createdAt + after)
}

/** Brings an order to a status or sub-status; false when its channel doesn't have that or is past it. */
export function advanceTo(world: World, order: StoredOrder, name: string) {
  const isWanted = ({ status, part }: Omit<OrderStep, 'after'>) => status === name || part === name
  const ending = endings.find(status => status === name)
  if (ending) {
    endOrder(world, order, ending)
    return true
  }
  const ahead = stepsOf(world, order).findIndex((step, index) => index >= order.stepsDone && isWanted(step))
  if (ahead >= 0) return advanceUntil(world, order, () => order.stepsDone > ahead)
  const aside = sideSteps.find(isWanted)
  if (!aside) return false
  if (aside.part) advanceUntil(world, order, () => order.status === 'Accepted')
  if (aside.phase === 'completion') order.stepsDone = stepsOf(world, order).length
  take(world, order, aside, now(world))
  return true
}

/** An order begins to live when it is paid: the time at the bank takes nothing from the cancel window. */
export function releaseDraft(world: World, order: StoredOrder) {
  order.draft = false
  order.pickupAt += now(world) - order.createdAt
  order.createdAt = now(world)
}

/** Lets every order take the steps that fell due since the last look. */
export function runOrders(world: World) {
  const { pace } = world.settings
  for (const order of world.orders) {
    const age = now(world) - order.createdAt
    if (order.draft && age > DRAFT_LIFE && !isOver(world, order)) endOrder(world, order, 'Payment Abandoned')
    if (order.draft || order.still || isOver(world, order)) continue
    for (const { after } of stepsOf(world, order).slice(order.stepsDone)) {
      if (after > age * pace || !advance(world, order, order.createdAt + Math.ceil(after / pace))) break
    }
  }
}
