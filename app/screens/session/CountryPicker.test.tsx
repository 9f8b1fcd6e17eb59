import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { MobileServicesContext } from '../../contexts/mobileServices'
import { getOpenRoutes, goBack, navigate, openAbove } from '../../platform/navigation'
import { doSetProducts } from '../../state/catalogue'
import { setCountry, setOrderFlow, setPermission } from '../../state/location'
import { AppScreens } from '../../testing/AppScreens'
import { makeProduct } from '../../testing/catalogue'
import { createSurroundings } from '../../testing/surroundings'
import { CountryPicker } from './CountryPicker'

const held = doSetProducts([makeProduct({ countryCode: 'SA' })])

test.each([
  ['the saved basket belongs to that country', [held], 'Saudi Arabia', false],
  ['it belongs to another one', [held], 'United Arab Emirates', true],
  ['nothing is known of it', [], 'Saudi Arabia', true],
  ['the same country again', [setCountry('AE')], 'United Arab Emirates', false],
  ['another country', [held, setCountry('AE')], 'Saudi Arabia', true],
])('%s', (_, before, choice, empties) => {
  const { wrapper, actions } = createSurroundings('en', setOrderFlow('pickup'), ...before)
  render(<AppScreens screens={{ CountryPicker }} first={{ name: 'CountryPicker' }} />, { wrapper })
  fireEvent.press(screen.getByRole('button', { name: new RegExp(choice) }))
  const changes = empties ? ['COUNTRY_CHANGED', setOrderFlow.type] : []
  expect(actions.map(({ type }) => type)).toEqual([...changes, 'SET_COUNTRY'])
})

test('a position that is found below an order leaves the order open', () => {
  const { wrapper, store } = createSurroundings('en', setPermission(false))
  render(
    <MobileServicesContext value={{ hasGms: true, hasHms: false }}>
      <AppScreens screens={{ CountryPicker }} />
    </MobileServicesContext>,
    { wrapper },
  )
  act(() => navigate('CountryPicker'))
  act(() => openAbove('Order', { id: 907 }))
  act(() => void store.dispatch(setPermission(true)))
  expect(getOpenRoutes()).toEqual(['Home', 'CountryPicker', 'Order'])
  act(goBack)
  expect(getOpenRoutes()).toEqual(['Home'])
})
