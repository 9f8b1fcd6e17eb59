import type { Branch } from '../app/types/branches'
import type { SavedDeliveryLocation } from '../app/types/location'
import { servePractice } from './testing'

const openWorld = servePractice()
const atOlaya = 'latitude=24.7095634&longitude=46.6732543'

test.each([
  [`branch_type=pickup&${atOlaya}&show_all=false`, [11, 16, 17, 13, 14, 18, 12]],
  [`branch_type=curbside&${atOlaya}&show_all=false`, [11, 16, 13, 18, 12]],
  [`branch_type=online_drive_thru&${atOlaya}&show_all=true`, [15]],
  ['branch_type=pickup&latitude=21.5433&longitude=39.1728&show_all=false', [21, 22, 23, 24]],
  ['branch_type=pickup&latitude=27.5&longitude=41.7&show_all=false', []],
  ['branch_type=pickup&latitude=26.170355&longitude=50.540243&show_all=true', [31]],
])('branches for %s', async (query, ids) => {
  const { body } = await openWorld()<Branch[]>(`GET /v2/branches?${query}&products[]=101&products[]=102`)
  expect(body.map(({ id }) => id)).toEqual(ids)
})

test('distances are metres, and absent without a point', async () => {
  const ask = openWorld()
  const near = await ask<Branch[]>(
    'GET /v2/branches?branch_type=pickup&latitude=21.5433&longitude=39.1728&show_all=false',
  )
  expect(near.body.map(({ distance }) => distance)).toEqual([0, 50, 1240, 2950])
  const all = await ask<Branch[]>('GET /v2/branches?branch_type=pickup&show_all=false')
  expect(all.body).toHaveLength(13)
  expect(all.body[0]).not.toHaveProperty('distance')
})

test('a group finds the branch it orders from, however far away', async () => {
  const ask = openWorld()
  await ask('POST /v1/carts', { customer: 501, body: { cart: { deliveryMethod: 'pickup', branchId: 11 } } })
  const call = 'GET /v2/branches?branch_type=pickup&latitude=21.5433&longitude=39.1728&show_all=false'
  const { body } = await ask<Branch[]>(call, { customer: 501 })
  expect(body.map(({ id }) => id)).toEqual([21, 22, 23, 24, 11])
})

test.each([
  ['24.7097433', '46.6732543', 'en', 601, 'available', 'Olaya, Riyadh'],
  ['21.5433', '39.1728', 'ar', 602, 'available', 'الكورنيش، جدة'],
  // Both areas hold this point; the closed one counts.
  ['24.7370', '46.5860', 'en', 603, 'no_open_branches', 'All restaurants near you are closed now'],
  ['26.17', '50.54', 'en', null, 'unavailable', 'We do not deliver here yet'],
  // Where the map opens without a position, and where it is drawn to from there.
  ['21.816269', '42.675457', 'en', null, 'unavailable', 'We do not deliver here yet'],
  ['21.817', '42.68', 'en', 604, 'available', 'Salamah, Jeddah'],
])('delivery at %s, %s', async (latitude, longitude, language, deliveryAreaId, status, details) => {
  const call = `GET /v1/delivery_availability?latitude=${latitude}&longitude=${longitude}`
  const { body } = await openWorld()(call, { headers: { 'Accept-Language': language } })
  expect(body).toEqual({ deliveryAreaId, status, details })
})

test('saved places belong to their customer, the nearest first', async () => {
  const ask = openWorld()
  const list = async (customer: number, query = '') =>
    (await ask<SavedDeliveryLocation[]>(`GET /v1/delivery_locations${query}`, { customer })).body.map(
      ({ name }) => name,
    )
  expect(await list(501, '?latitude=24.7001&longitude=46.6901')).toEqual(['Work', 'Home'])

  const body = { deliveryLocation: { name: 'Gym', latitude: 24.7, longitude: 46.7, apartmentNumber: '1' } }
  const { body: place } = await ask<SavedDeliveryLocation>('POST /v1/delivery_locations', { customer: 502, body })
  expect(place).toMatchObject({ id: 73, name: 'Gym', buildingInfo: '', floorNumber: null })
  const change = { body: { deliveryLocation: { floorNumber: 4 } } }
  expect((await ask('PUT /v1/delivery_locations/73', { customer: 501, ...change })).status).toBe(404)
  expect((await ask('PUT /v1/delivery_locations/73', { customer: 502, ...change })).body).toMatchObject({
    name: 'Gym',
    apartmentNumber: '1',
    floorNumber: 4,
  })
  await ask('DELETE /v1/delivery_locations/73', { customer: 502 })
  expect([await list(501), await list(502)]).toEqual([['Home', 'Work'], []])
})
