import { render, screen } from '@testing-library/react-native'
import { setCountry } from '../../state/location'
import { prepareApp } from '../../testing/app'
import { InApp } from '../../testing/hooks'
import { GroupOrderDetails } from './GroupOrderDetails'

const openApp = prepareApp()

it('an old group order is read in riyals, also by whoever orders in Bahrain now', async () => {
  const app = await openApp({ customer: 501, before: [setCountry('BH')] })
  render(<GroupOrderDetails route={{ key: 'details', name: 'GroupOrderDetails', params: { cartId: 700 } }} />, {
    wrapper: InApp,
  })
  await app.until(() => screen.queryByTestId('detailsView'))
  const amounts = screen.getAllByText(/^[\d.,]+\.\d+$/)
  expect(amounts.length).toBeGreaterThan(1)
  for (const amount of amounts) expect(amount).toHaveTextContent(/\.\d\d$/)
})
