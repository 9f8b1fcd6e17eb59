import type { WeeklyWindow } from '../app/types/catalogue'
import type { OrderDeliveryMethod, OrderItem } from '../app/types/orders'
import { countryOfId } from './countries'
import { byDistance, findDeliveryArea } from './geography'
import { findProduct, localMenuOf, type Place } from './pricing'
import { findById, refuse } from './requests'
import { notAvailable, texts } from './seed/texts'
import { now, type StoredProduct, type World } from './world'

const days = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const

type Wanted = {
  deliveryMethod: OrderDeliveryMethod
  branchId?: number | null
  latitude?: number | null
  longitude?: number | null
}

/** The branch that cooks, and the place whose menu and prices hold. Refuses where nobody can. */
export function findKitchen(world: World, { deliveryMethod, branchId, latitude, longitude }: Wanted) {
  if (deliveryMethod !== 'home_delivery') {
    const branch = findById(world.branches, branchId ?? undefined)
    if (!branch.isOpen) refuse(422, { errors: [texts.branchClosed] })
    return { branchId: branch.id, place: { branchId: branch.id } }
  }
  const point = { latitude: latitude ?? 0, longitude: longitude ?? 0 }
  const area = findDeliveryArea(point) ?? refuse(422, { errors: [texts.noDeliveryHere] })
  const nearest = world.branches
    .filter(({ isOpen, driveThrough }) => isOpen && !driveThrough)
    .sort(byDistance(point))[0]
  if (!area.open || !nearest) return refuse(422, { errors: [texts.allClosed] })
  return { branchId: nearest.id, place: { deliveryAreaId: area.id } }
}

/** Minutes since midnight, and the offset from UTC in minutes: "05:00+03:00". */
function readClock(text: string) {
  const [hours = 0, minutes = 0, offsetHours = 0, offsetMinutes = 0] = text.split(/[:+]/).map(Number)
  return { minutes: hours * 60 + minutes, offset: offsetHours * 60 + offsetMinutes }
}

function isWithin(window: WeeklyWindow, seconds: number) {
  const start = readClock(window.startsAt)
  const end = readClock(window.endsAt)
  const local = new Date((seconds + start.offset * 60) * 1000)
  const minutes = local.getUTCHours() * 60 + local.getUTCMinutes()
  const isOn = (day: number) => window[days[(day + 7) % 7] ?? 'sunday']
  const today = local.getUTCDay()
  if (start.minutes < end.minutes) return isOn(today) && minutes >= start.minutes && minutes < end.minutes
  // Past midnight the window still belongs to the day on which it began.
  return (isOn(today) && minutes >= start.minutes) || (isOn(today - 1) && minutes < end.minutes)
}

function isOnSale(world: World, product: StoredProduct, place: Place) {
  const { id, inStock, schedule, oneTimeSchedule } = product
  const seconds = now(world)
  const isInTime = schedule.length === 0 || schedule.some(window => isWithin(window, seconds))
  const isInWindow =
    oneTimeSchedule === null ||
    oneTimeSchedule === 'renewed' ||
    (Date.parse(oneTimeSchedule.publishAt) <= seconds * 1000 && seconds * 1000 < Date.parse(oneTimeSchedule.expiresAt))
  const branch = world.branches.find(branch => branch.id === place.branchId)
  const isOfCountry = !branch || branch.countryCode === countryOfId(id)
  return inStock && isOfCountry && isInTime && isInWindow && !localMenuOf(place).missing?.includes(id)
}

/** Refuses, with their names, what can't be had there now. */
export function requireOnSale(world: World, items: OrderItem[], place: Place) {
  const ids = items.flatMap(item => [item.productId, ...(item.comboChoices ?? []).map(({ productId }) => productId)])
  const products = [...new Set(ids)].map(id => findProduct(world, id))
  const missing = products.filter(product => !isOnSale(world, product, place))
  if (missing.length > 0) refuse(422, { errors: missing.map(({ name }) => notAvailable(name)) })
}
