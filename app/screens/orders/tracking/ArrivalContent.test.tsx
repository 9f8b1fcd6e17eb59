import { render, screen } from '@testing-library/react-native'
import { InApp } from '../../../testing/hooks'
import { ArrivalContent } from './ArrivalContent'

jest.mock('../../../hooks/useWatchGPSPermissions', () => ({
  useWatchGPSPermissions: () => ({ gpsEnabled: true, fetchLocationWithPermission: jest.fn() }),
}))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const button = () => screen.getByRole('button', { name: 'I have arrived' })

type Moment = { left: number; isGreen?: boolean; wait?: number }

const draw = ({ left, isGreen = false, wait = 600 }: Moment) => (
  <InApp>
    <ArrivalContent
      pickupTimeRemaining={{ timeInSeconds: left }}
      pickupWaitingTime={wait}
      orderID={7}
      isGreen={isGreen}
      onAnimationEnd={jest.fn()}
    />
  </InApp>
)

test('"I have arrived" can be pressed when the order is ready or due, also when the pickup was put off', () => {
  const { rerender } = render(draw({ left: 100 }))
  expect(button()).toBeDisabled()
  rerender(draw({ left: 100, isGreen: true }))
  expect(button()).toBeEnabled()
  rerender(draw({ left: 0 }))
  expect(button()).toBeEnabled()
  rerender(draw({ left: 300, wait: 900 }))
  expect(button()).toBeDisabled()
  rerender(draw({ left: 0, wait: 0 }))
  expect(button()).toBeEnabled()
})
