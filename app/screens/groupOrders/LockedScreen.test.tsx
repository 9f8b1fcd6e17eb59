import { render, screen } from '@testing-library/react-native'
import { refetchCartUtil } from '../../api/groupCarts'
import { prepareApp } from '../../testing/app'
import { AppScreens } from '../../testing/AppScreens'
import { InApp } from '../../testing/hooks'
import type { GroupCart } from '../../types/groupOrders'
import { LockedScreen } from './LockedScreen'

const openApp = prepareApp()

it('a guest whose phone refuses messages waits no longer than until the host has paid', async () => {
  const { setInterval } = globalThis
  const hurry = jest.spyOn(globalThis, 'setInterval')
  hurry.mockImplementation((callback, pause) => setInterval(callback, Number(pause) / 30))
  const app = await openApp({ customer: 502 })
  render(<AppScreens screens={{ GroupOrderLockedScreen: LockedScreen }} />, { wrapper: InApp })
  const cart = { deliveryMethod: 'pickup', branchId: 11 }
  const { id, nonSequentialId } = await app.ask<GroupCart>('POST /api/v1/carts', { cart }, 501)
  const path = `/api/v1/carts/${id}`
  await app.ask(`POST /api/v1/carts/${nonSequentialId}/baskets`, { guestName: 'Omar' }, 502)
  await app.ask(`POST ${path}/confirmation`, { confirmation: { deliveryMethod: 'pickup' } }, 501)
  await refetchCartUtil()
  await app.until(() => screen.queryByText('Order Submitted'))
  await app.ask(`POST ${path}/cancellation`, {}, 501)
  await app.until(() => !screen.queryByText('Order Submitted'))
  hurry.mockRestore()
})
