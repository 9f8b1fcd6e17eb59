import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { getOpenRoutes, navigate } from '../../../platform/navigation'
import { AppScreens } from '../../../testing/AppScreens'
import { makeOrder } from '../../../testing/orders'
import { createSurroundings } from '../../../testing/surroundings'
import { OrderHistory } from './OrderHistory'

const mockOrders = [makeOrder({ id: 2, status: 'Accepted' })]
jest.mock('../../../api/askServer', () => ({ askServer: async () => mockOrders }))

it('a customer who came from a cancelled order finds the history again behind another one', async () => {
  render(<AppScreens screens={{ OrderHistory }} />, { wrapper: createSurroundings().wrapper })
  await act(async () => {
    navigate('Order', { id: 1 })
    navigate('OrderHistory')
  })
  const card = await screen.findByTestId('itemCard')
  await act(async () => {
    fireEvent.press(card)
    fireEvent.press(card)
  })
  expect(getOpenRoutes()).toEqual(['Home', 'Order', 'OrderHistory', 'Order'])
})
