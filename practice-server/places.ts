import { z } from 'zod'
import type { DeliveryAvailability } from '../app/types/location'
import { calculateDistance } from '../app/utils/location'
import { branchAnswer } from './answers'
import { byDistance, countryAt, findDeliveryArea } from './geography'
import {
  findById,
  findCustomer,
  ok,
  pointShape,
  readBody,
  readPoint,
  readQuery,
  requireCustomer,
  type Api,
} from './requests'
import { texts } from './seed/texts'
import { say, type StoredBranch } from './world'

const NEAR = 25_000

const branchSearch = z.object({ branch_type: z.string().optional(), show_all: z.enum(['true', 'false']).optional() })

const placeShape = z.object({
  name: z.string(),
  latitude: z.number(),
  longitude: z.number(),
  buildingInfo: z.string().optional(),
  additionalInfo: z.string().optional(),
  floorNumber: z.number().nullish(),
  apartmentNumber: z.string().optional(),
  uri: z.string().optional(),
})
const newPlace = z.object({ deliveryLocation: placeShape })
const changedPlace = z.object({ deliveryLocation: placeShape.partial() })

function serves({ driveThrough, acceptingCurbsideOrders }: StoredBranch, type?: string) {
  if (type === 'online_drive_thru') return driveThrough
  return !driveThrough && (type !== 'curbside' || acceptingCurbsideOrders)
}

export function places(api: Api) {
  api.get('/v2/branches', c => {
    const { branch_type: type, show_all: showAll } = readQuery(c, branchSearch)
    const point = readPoint(c)
    const customerId = findCustomer(c)?.id
    const cart = c.var.world.carts.find(
      ({ groupOrder, ended, memberIds }) => groupOrder && !ended && memberIds.some(id => id === customerId),
    )
    const isOffered = (branch: StoredBranch) =>
      !point ||
      // A group must find the branch that it orders from, however far away this member is.
      branch.id === cart?.branchId ||
      // Another country has other dishes, and other money.
      (branch.countryCode === countryAt(point) && (showAll === 'true' || calculateDistance(point, branch) <= NEAR))
    const branches = c.var.world.branches.filter(branch => serves(branch, type) && isOffered(branch))
    if (point) branches.sort(byDistance(point))
    return c.json(branches.map(branch => branchAnswer(c, branch, point)))
  })

  api.get('/v1/branches/:id', c => c.json(branchAnswer(c, findById(c.var.world.branches, c.req.param('id')))))

  api.get('/v1/delivery_availability', c => {
    const { locale, world } = c.var
    const point = readQuery(c, pointShape)
    const area = findDeliveryArea(point)
    const nearest = world.branches.filter(branch => serves(branch)).sort(byDistance(point))[0]
    const answer = (deliveryAreaId: number | null, status: DeliveryAvailability['status'], details: string) =>
      c.json({ deliveryAreaId, status, details } satisfies DeliveryAvailability)
    if (!area || !nearest) return answer(null, 'unavailable', say(texts.noDeliveryHere, locale))
    if (!area.open) return answer(area.id, 'no_open_branches', say(texts.allClosed, locale))
    const comma = locale === 'ar' ? '، ' : ', '
    return answer(area.id, 'available', say(nearest.name, locale) + comma + say(nearest.city, locale))
  })

  api.get('/v1/area_alerts', c => c.json(c.var.world.settings.areaAlerts))

  api.get('/v1/delivery_locations', c => {
    const point = readPoint(c)
    const saved = [...requireCustomer(c).places]
    return c.json(point ? saved.sort(byDistance(point)) : saved)
  })

  api.post('/v1/delivery_locations', c => {
    const customer = requireCustomer(c)
    const { deliveryLocation } = readBody(c, newPlace)
    const place = {
      buildingInfo: '',
      additionalInfo: '',
      apartmentNumber: '',
      ...deliveryLocation,
      floorNumber: deliveryLocation.floorNumber ?? null,
      id: c.var.world.nextIds.place++,
    }
    customer.places.push(place)
    return c.json(place)
  })

  api.put('/v1/delivery_locations/:id', c => {
    const place = findById(requireCustomer(c).places, c.req.param('id'))
    return c.json(Object.assign(place, readBody(c, changedPlace).deliveryLocation))
  })

  api.delete('/v1/delivery_locations/:id', c => {
    const customer = requireCustomer(c)
    const place = findById(customer.places, c.req.param('id'))
    customer.places = customer.places.filter(({ id }) => id !== place.id)
    return c.json(ok)
  })
}
