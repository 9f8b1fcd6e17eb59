import type { RouteProp } from '@react-navigation/native'
import { createStackNavigator, type StackNavigationOptions, type StackNavigationProp } from '@react-navigation/stack'
import { useEffect } from 'react'
import { refetchCartUtil } from '../api/groupCarts'
import { CrashBoundary } from '../components/CrashBoundary'
import { useColors } from '../contexts/colors'
import { reset } from '../platform/navigation'
import { Home } from '../screens/home/Home'
import type { RootRoutes, RouteName } from '../types/routes'
import { routeOptions } from './routeOptions'

const Stack = createStackNavigator<RootRoutes>()

/** Every screen of the app; the first one opens it. */
export function RootStack() {
  const colors = useColors()

  // An open group order must be known before the customer does anything.
  useEffect(() => void refetchCartUtil().catch(() => undefined), [])

  const optionsOf =
    <Name extends RouteName>(name: Name) =>
    (screen: { navigation: StackNavigationProp<RootRoutes, Name>; route: RouteProp<RootRoutes, Name> }) =>
      routeOptions[name]?.({ ...screen, colors }) ?? noHeader

  return (
    <Stack.Navigator
      screenOptions={noHeader}
      screenLayout={({ children }) => <CrashBoundary onRetry={() => reset('Home')}>{children}</CrashBoundary>}
    >
      <Stack.Screen name="Home" component={Home} options={optionsOf('Home')} />
    </Stack.Navigator>
  )
}

const noHeader: StackNavigationOptions = { headerShown: false }
