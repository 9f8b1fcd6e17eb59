import { queryClient } from '../api/queryClient'
import { getCountry } from '../selectors/countries'
import { fetchDeliveryAreaMenu } from '../state/branches'
import { doSetProducts } from '../state/catalogue'
import {
  selectPickupRestaurant,
  setCountry,
  setCountryFromProducts,
  setDeliveryAvailability,
  setOrderFlow,
} from '../state/location'
import { countryChanged } from '../state/locationRequests'
import {
  doFetchHeroItems,
  doFetchHeroItemsDone,
  doFetchProducts,
  doFetchProductsDone,
  setDeliveryAreaMenuDone,
  setFilterFromHeroSection,
  setFilterFromHeroSectionDone,
} from '../state/menus'
import { appStateChange, connectionReturned } from '../state/session'
import { prepareApp } from '../testing/app'
import { makeMenuEntry, makeProduct } from '../testing/catalogue'
import { atOlaya, inRiyadh, standAt, withBasket } from '../testing/places'
import type { Branch } from '../types/branches'

const openApp = prepareApp()

const international = withBasket({ enableInternationalPickupOrdersForBH: true })

describe('the menu', () => {
  it('names the country', async () => {
    const app = await openApp()
    app.dispatch(doFetchProducts())
    expect(await app.action(setCountryFromProducts)).toEqual({ type: 'SET_COUNTRY_FROM_PRODUCTS', payload: 'SA' })
    expect(app.state().menuItems.productsLoading).toBe(false)

    app.dispatch(doFetchProducts())
    expect(await app.requests('GET /menu_items')).toHaveLength(1)
  })

  it('keeps the branch that was chosen before it came', async () => {
    const app = await openApp({ before: [setOrderFlow('pickup')] })
    app.dispatch(selectPickupRestaurant(await app.ask<Branch>('GET /api/v1/branches/11')))
    app.dispatch(doFetchProducts())
    await app.action(setCountryFromProducts)
    expect(getCountry(app.state())).toBe('SA')
    expect(app.state().locationState).toMatchObject({ orderFlow: 'pickup', selectedRestaurant: { id: 11 } })
  })

  it('is still renewed when a new home screen asks for one meanwhile', async () => {
    const app = await openApp({ before: [doFetchProductsDone([makeMenuEntry(makeProduct())])] })
    app.dispatch(doFetchProducts(true))
    app.dispatch(doFetchProducts())
    await app.until(() => !app.state().menuItems.productsLoading)
    expect(app.state().menuItems.products.length).toBeGreaterThan(1)
  })

  it.each([
    ['without signal', { drop: true }],
    ['after a refusal', { status: 500, body: { error: 'x' } }],
    ['with a page of a hotel network', { status: 200, body: '<html>' }],
  ])('and the carousel end empty %s, without a mark of loading', async (_, failure) => {
    const app = await openApp()
    await app.ask('POST /practice/scenario', { match: 'GET *_items*', times: 4, ...failure })
    app.dispatch(doFetchProducts())
    app.dispatch(doFetchHeroItems())
    expect((await app.action(doFetchProductsDone)).payload).toEqual([])
    expect((await app.action(doFetchHeroItemsDone)).payload).toEqual([])
    expect(app.state().menuItems.productsLoading).toBe(false)
  })

  it.each([
    ['stays', 'SA', 1],
    ['goes with its country', 'BH', 0],
  ] as const)('that is held %s when a new one fails', async (_, country, entries) => {
    const app = await openApp({ before: [doFetchProductsDone([makeMenuEntry(makeProduct())]), setCountry(country)] })
    await app.ask('POST /practice/scenario', { match: 'GET /menu_items', drop: true, times: 2 })
    app.dispatch(doFetchProducts(true))
    expect((await app.action(doFetchProductsDone)).payload).toHaveLength(entries)
  })

  it('of a newly chosen country replaces the kept one', async () => {
    const app = await openApp({ before: [...international, setCountry('SA')] })
    app.dispatch(doFetchProducts(true))
    await app.action(doFetchProductsDone)
    app.dispatch(setCountry('AE'))
    await app.until(() => app.state().menuItems.products[0]?.countryCode === 'AE')
  })
})

it('the carousel is asked for by the customer, for the given point', async () => {
  const app = await openApp({ customer: 501 })
  app.dispatch(doFetchHeroItems(true, atOlaya))
  expect((await app.action(doFetchHeroItemsDone)).payload.length).toBeGreaterThan(0)
  expect(await app.requests('GET /hero_items')).toMatchObject([
    { customerId: 501, query: { latitude: String(atOlaya.latitude) } },
  ])
})

it('pictures that are held stay when new ones fail, and these are asked for until they come', async () => {
  const app = await openApp()
  app.dispatch(doFetchHeroItems())
  const held = (await app.action(doFetchHeroItemsDone)).payload
  expect(held.length).toBeGreaterThan(0)
  await app.ask('POST /practice/scenario', { match: 'GET /hero_items', times: 2, status: 500 })
  const asked = () => app.requests('GET /hero_items')
  app.dispatch(doFetchHeroItems(true, atOlaya))
  await app.until(async () => (await asked()).length === 3)
  await app.until(() => !queryClient.isFetching())
  expect(app.state().menuItems.heroSectionList).toEqual(held)
  await app.until(async () => (await asked()).length === 4)
  expect((await asked()).at(-1)?.query).toMatchObject({ latitude: String(atOlaya.latitude) })
})

it('with several countries the first position brings the menu, later ones do not', async () => {
  const app = await openApp({ before: international })
  app.dispatch(standAt(atOlaya))
  await app.action(doFetchProducts)
  await app.action(setCountry)
  const asked = () => app.actions().filter(type => type === doFetchProducts.type).length
  const before = asked()
  app.dispatch(standAt(inRiyadh))
  expect(asked()).toBe(before)
})

describe('back in the app', () => {
  it('everything is asked for again at once, for where the phone was', async () => {
    const app = await openApp({ before: [standAt(atOlaya)] })
    app.dispatch(appStateChange('active'))
    await app.action(doSetProducts)
    await app.action(doFetchProductsDone)
    await app.action(doFetchHeroItemsDone)
    expect(await app.requests('GET /hero_items')).toMatchObject([{ query: { latitude: String(atOlaya.latitude) } }])
  })

  it('the menu of the place is replaced, but not by a failure', async () => {
    const inArea = setDeliveryAvailability({ deliveryAreaId: 601, status: 'available', details: '' })
    const old = setDeliveryAreaMenuDone([makeMenuEntry(makeProduct())])
    const app = await openApp({ before: [...withBasket(), inArea, old] })
    await app.ask('POST /practice/scenario', { match: 'GET /delivery_areas/601/menu_items', drop: true, times: 2 })
    app.dispatch(appStateChange('active'))
    await app.until(async () => (await app.requests('GET /delivery_areas/601/menu_items')).length === 2)
    await app.until(() => !queryClient.isFetching())
    expect(app.state().menuItems.deliveryAreaMenu).toHaveLength(1)
    app.dispatch(appStateChange('active'))
    await app.until(() => app.state().menuItems.deliveryAreaMenu.length > 1)
    expect(app.state().menuItems.deliveryAreaProducts).not.toEqual([])
  })
})

it('a lost menu of a place comes when the connection is back, unless the customer has gone elsewhere', async () => {
  const area = (deliveryAreaId: number) => setDeliveryAvailability({ deliveryAreaId, status: 'available', details: '' })
  const app = await openApp({ before: [...withBasket(), area(601)] })
  await app.ask('POST /practice/scenario', { match: 'GET /delivery_areas/*/menu_items', drop: true, times: 2 })
  app.dispatch(fetchDeliveryAreaMenu(601))
  expect((await app.action(setDeliveryAreaMenuDone)).payload).toEqual([])
  app.dispatch(area(602))
  app.dispatch(connectionReturned())
  await app.until(() => app.state().menuItems.deliveryAreaMenu.length)
  expect((await app.requests('GET /delivery_areas/*/menu_items')).at(-1)?.path).toContain('602')
})

it('the basket and the branch are given up with the country', async () => {
  const app = await openApp({ before: withBasket() })
  app.dispatch(countryChanged('BH'))
  expect(app.state().lineItems).toEqual([])
  expect(app.actions()).toContain('CLEAR_PICKUP_BRANCH')
})

it('a press on the carousel filters the menu, and is told for a moment', async () => {
  const app = await openApp({ before: [doFetchProductsDone([makeMenuEntry(makeProduct())])] })
  app.dispatch(setFilterFromHeroSection('burgers'))
  app.dispatch(setFilterFromHeroSection('wraps'))
  await app.until(() => app.actions().filter(type => type === setFilterFromHeroSectionDone.type).length === 3)
  expect((await app.action(setFilterFromHeroSectionDone)).payload).toBe('')
  expect(app.state().configState.selectedFilter).toBe('wraps')
})
