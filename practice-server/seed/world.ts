import type { World } from '../world'
import { makeAllBranches } from './branches'
import { makeCustomers } from './customers'
import { makeDiscounts, makeHeroItems } from './offers'
import { addPastOrders } from './pastOrders'
import { makeProducts } from './products'
import { makeSettings } from './settings'

export function makeWorld(name: string, pace: number): World {
  const world: World = {
    name,
    bornAt: Math.floor(Date.now() / 1000),
    lastUsedAt: Date.now(),
    clockOffset: 0,
    settings: makeSettings(pace),
    products: makeProducts(),
    heroItems: makeHeroItems(),
    discounts: makeDiscounts(),
    branches: makeAllBranches(),
    customers: makeCustomers(),
    orders: [],
    carts: [],
    sessions: [],
    verifications: [],
    log: [],
    scenarios: [],
    nextIds: {
      order: 950,
      cart: 701,
      basket: 801,
      item: 851,
      card: 63,
      place: 73,
      car: 111,
      list: 84,
      listProduct: 6,
      customer: 508,
      session: 1,
      check: 1,
      scenario: 1,
      pickupCode: 483,
      review: 1,
      logged: 1,
    },
    listeners: new Map(),
  }
  addPastOrders(world)
  return world
}
