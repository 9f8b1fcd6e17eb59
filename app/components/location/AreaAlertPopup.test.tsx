import { act, render, screen, userEvent } from '@testing-library/react-native'
import { setAreaAlerts } from '../../state/areaAlerts'
import { createSurroundings } from '../../testing/surroundings'
import { AreaAlertPopup } from './AreaAlertPopup'

const alerts = ['pickup_notice', 'weather', 'delivery_notice'].map((alertType, id) => ({
  id,
  alertType,
  englishMessage: alertType,
  arabicMessage: `${alertType} بالعربية`,
}))

it('shows all notices for pickup, closes them together, and later shows new ones', async () => {
  const user = userEvent.setup()
  const { store, wrapper } = createSurroundings('en', setAreaAlerts(alerts))
  const tell = (...news: typeof alerts) => act(() => void store.dispatch(setAreaAlerts(news)))
  render(<AreaAlertPopup />, { wrapper })
  expect(screen.getAllByRole('header')).toHaveLength(2)
  expect(screen.queryByText('delivery_notice')).toBeNull()

  await user.press(screen.getAllByRole('button', { name: 'Close' })[0]!)
  tell(...alerts.slice(0, 1))
  expect(screen.queryByRole('header')).toBeNull()
  tell()
  tell(...alerts)
  expect(screen.getAllByRole('header')).toHaveLength(2)
})

it('speaks the language of the app, and of deliveries only where one is ordered', () => {
  render(<AreaAlertPopup isDeliveryFlow />, createSurroundings('ar', setAreaAlerts(alerts)))
  expect(screen.getByText('delivery_notice بالعربية')).toBeOnTheScreen()
})
