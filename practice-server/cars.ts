/*
 * Keeps the cars of a customer and names the person who brings out a curbside order. The car
 * routes begin with requireCustomer and search that customer's own list, so an id from someone
 * else's list isn't found. Adding and changing share readCar, which checks the form and turns the
 * number of the shape into its name.
 */
import { z } from 'zod'
import type { CurbsideTeamMember } from '../app/types/orders'
import { requireOrder } from './orders'
import { findById, ok, refuse, requireCustomer, type Api, type Call } from './requests'

/** Body shapes come as their number in this list, counted from 1, and go out by name. */
const shapes = [
  'SUV',
  'SPORTCAR',
  'SEDAN',
  'VAN',
  'CROSSOVER',
  'HATCH',
  'PICKUP',
  'COUPE',
  'DROPTOPS',
  'MINIVAN',
  'MINITRUCK',
  'MICRO',
]

/**
 * The plate is trimmed before its length is checked. Shape 1 becomes SUV and 12 becomes MICRO; 0
 * and 13 are refused before the lookup, so the empty fallback only satisfies the type checker.
 */
const body = z.object({
  car: z.object({
    plateNumber: z.string().trim().min(1).max(15),
    color: z.string().min(1),
    shape: z
      .number()
      .int()
      .min(1)
      .max(shapes.length)
      .transform(code => shapes[code - 1] ?? ''),
    saved: z.boolean(),
  }),
})

const incomplete = {
  en: 'Plate number, colour and shape of the car are needed',
  ar: 'يرجى إدخال رقم اللوحة واللون وشكل السيارة',
}

/** The car form reads only `error`. */
function readCar(c: Call) {
  // Whichever field is wrong, the caller gets the same message.
  const result = body.safeParse(c.var.body)
  return result.success ? result.data.car : refuse(422, { error: incomplete })
}

const runners: [CurbsideTeamMember, CurbsideTeamMember] = [
  { firstName: 'Noura', lastName: 'Saleh', telephone: '00966551112223' },
  { firstName: 'Fahad', lastName: 'Nasser', telephone: '00966551112224' },
]

export function cars(api: Api) {
  // Unsaved cars stay in the list and can still be changed or deleted by id; they are just not
  // shown.
  api.get('/v1/cars', c => c.json(requireCustomer(c).cars.filter(({ saved }) => saved)))

  api.post('/v1/cars', c => {
    const customer = requireCustomer(c)
    // The id is drawn before the form is read, so a refused form uses up a number. The parsed car
    // has no id that could replace it.
    const car = { id: c.var.world.nextIds.car++, ...readCar(c) }
    customer.cars.push(car)
    return c.json(car)
  })

  api.put('/v1/cars/:id', c => {
    const car = findById(requireCustomer(c).cars, c.req.param('id'))
    // Changes the stored car in place, so its id and its position in the list stay.
    return c.json(Object.assign(car, readCar(c)))
  })

  api.delete('/v1/cars/:id', c => {
    const customer = requireCustomer(c)
    const car = findById(customer.cars, c.req.param('id'))
    customer.cars = customer.cars.filter(other => other !== car)
    return c.json(ok)
  })

  // The person who brings the order to the car.
  api.get('/v1/curbside_user_info/:id', c => c.json(runners[requireOrder(c).id % 2 === 0 ? 0 : 1]))
}
