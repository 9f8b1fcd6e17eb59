import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import type { UnknownAction } from '@reduxjs/toolkit'
import { QueryClientProvider } from '@tanstack/react-query'
import { act, render } from '@testing-library/react-native'
import { queryClient } from '../api/queryClient'
import { getOpenRoutes, navigate, navigationRef } from '../platform/navigation'
import { PayWithCard } from '../screens/checkout/cards/PayWithCard'
import { Payment } from '../screens/checkout/Payment'
import { ThreeDSecure } from '../screens/checkout/ThreeDSecure'
import type { RootRoutes } from '../types/routes'
import { createSurroundings } from './surroundings'

const Stack = createStackNavigator<RootRoutes>()
const Elsewhere = () => null

/** The screens of a payment, above an empty home screen. No workflow runs: what they dispatch is all that happens. */
export async function openPayment(before: UnknownAction[] = []) {
  const { store, actions, wrapper: Surroundings } = createSurroundings('en', ...before)
  render(
    <QueryClientProvider client={queryClient}>
      <Surroundings>
        <NavigationContainer ref={navigationRef}>
          <Stack.Navigator screenOptions={{ animation: 'none' }}>
            <Stack.Screen name="Home" component={Elsewhere} />
            <Stack.Screen name="Payment" component={Payment} />
            <Stack.Screen name="PayWithCard" component={PayWithCard} />
            <Stack.Screen name="ThreeDSecure" component={ThreeDSecure} />
          </Stack.Navigator>
        </NavigationContainer>
      </Surroundings>
    </QueryClientProvider>,
  )
  const go = (step: () => void) => act(async () => step())
  await go(() => navigate('Payment'))
  return {
    store,
    go,
    routes: getOpenRoutes,
    dispatched: <Expected extends UnknownAction>(creator: { match: (action: UnknownAction) => action is Expected }) =>
      actions.filter(creator.match),
  }
}
