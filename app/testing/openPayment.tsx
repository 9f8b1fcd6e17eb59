import type { UnknownAction } from '@reduxjs/toolkit'
import { act, render } from '@testing-library/react-native'
import { InternetContext } from '../contexts/internet'
import { getOpenRoutes, navigate } from '../platform/navigation'
import { PayWithCard } from '../screens/checkout/cards/PayWithCard'
import { Payment } from '../screens/checkout/Payment'
import { ThreeDSecure } from '../screens/checkout/ThreeDSecure'
import { AppScreens } from './AppScreens'
import { createSurroundings } from './surroundings'

/** The screens of a payment, above an empty home screen. No workflow runs: what they dispatch is all that happens. */
export async function openPayment(before: UnknownAction[] = []) {
  const { store, actions, wrapper } = createSurroundings('en', ...before)
  const draw = (isConnected: boolean) => (
    <InternetContext value={{ isConnected }}>
      <AppScreens screens={{ Payment, PayWithCard, ThreeDSecure }} />
    </InternetContext>
  )
  const { rerender } = render(draw(true), { wrapper })
  const go = (step: () => void) => act(async () => step())
  await go(() => navigate('Payment'))
  return {
    store,
    go,
    routes: getOpenRoutes,
    connect: (isConnected: boolean) => go(() => rerender(draw(isConnected))),
    dispatched: <Expected extends UnknownAction>(creator: { match: (action: UnknownAction) => action is Expected }) =>
      actions.filter(creator.match),
  }
}
