import { setAreaAlerts } from '../state/areaAlerts'
import { stateAfter } from '../testing/state'
import { getPickupAreaAlerts } from './areaAlerts'

test('alerts about deliveries are none for pickup', () => {
  const alert = (alertType: string) => ({ id: 1, alertType, englishMessage: '', arabicMessage: '' })
  const state = stateAfter(setAreaAlerts(['delivery_notice', 'closing', 'delivery_limitation'].map(alert)))
  expect(getPickupAreaAlerts(state)).toEqual([alert('closing')])
})
