/*
 * Checks for which point area alerts are requested and what becomes of old alerts when a later
 * request fails. The table sets up location access, the feature flag and the country, fires one
 * action and compares the coordinates that reached the server.
 */
import type { UnknownAction } from '@reduxjs/toolkit'
import { getAllAreaAlerts } from '../selectors/areaAlerts'
import { getAreaAlerts, setAreaAlerts } from '../state/areaAlerts'
import { doSetConfig } from '../state/configuration'
import { setCountry, setPermission } from '../state/location'
import { prepareApp } from '../testing/app'
import { atOlaya, inJeddah, standAt } from '../testing/places'
import { COUNTRIES } from '../utils/countries'
import { DEFAULT_LOCATION } from '../utils/location'

const openApp = prepareApp()

/**
 * Without this flag a customer who refused location access gets the default location, whatever the
 * country.
 */
const international = doSetConfig({ featureFlags: { enableInternationalPickupOrdersForBH: true } })
const refused = setPermission(false)

it.each<[string, UnknownAction[], UnknownAction, object | undefined]>([
  ['the given point', [standAt(atOlaya)], getAreaAlerts(inJeddah), inJeddah],
  ['where the phone is', [standAt(atOlaya)], getAreaAlerts(), atOlaya],
  ['where it has just been found', [], standAt(atOlaya), atOlaya],
  ['no place in particular', [refused], getAreaAlerts(), DEFAULT_LOCATION],
  ['the chosen country', [refused, international, setCountry('BH')], getAreaAlerts(), COUNTRIES.BH.defaultPoint],
  ['the given point also without a country', [refused, international], getAreaAlerts(inJeddah), inJeddah],
  ['nowhere without a country', [refused, international], getAreaAlerts(), undefined],
])('alerts are asked for: %s', async (_, before, action, place) => {
  const app = await openApp({ before })
  app.dispatch(action)
  // The workflow puts this action after the answer, so the request has been made by then. Without
  // a place it stops early and there would be nothing to wait for.
  if (place) await app.action(setAreaAlerts)
  // Query values are text and have to become numbers before they can equal a point.
  const asked = (await app.requests('GET /area_alerts')).map(({ query }) => ({
    latitude: Number(query['latitude']),
    longitude: Number(query['longitude']),
  }))
  expect(asked).toEqual(place ? [place] : [])
})

it('old alerts go when the new ones fail', async () => {
  const app = await openApp()
  const alert = { id: 1, alertType: 'general', englishMessage: 'Rain', arabicMessage: 'مطر' }
  await app.ask('PATCH /practice/settings', { areaAlerts: [alert] })
  app.dispatch(getAreaAlerts(atOlaya))
  // The store must hold an alert first, or the empty list at the end would prove nothing.
  await app.until(() => getAllAreaAlerts(app.state()).length === 1)
  await app.ask('POST /practice/scenario', { match: 'GET /area_alerts', drop: true, times: 2 })
  app.dispatch(getAreaAlerts(inJeddah))
  await app.until(() => getAllAreaAlerts(app.state()).length === 0)
})
