import { createStackNavigator } from '@react-navigation/stack'
import { useEffect } from 'react'
import { refetchCartUtil } from '../api/groupCarts'
import { CrashBoundary } from '../components/CrashBoundary'
import { useColors } from '../contexts/colors'
import { reset } from '../platform/navigation'
import { Home } from '../screens/home/Home'
import type { RootRoutes } from '../types/routes'
import { getRouteOptions } from './routeOptions'

const Stack = createStackNavigator<RootRoutes>()

/** Every screen of the app; the first one opens it. */
export function RootStack() {
  const colors = useColors()

  // An open group order must be known before the customer does anything.
  useEffect(() => void refetchCartUtil().catch(() => undefined), [])

  return (
    <Stack.Navigator
      screenLayout={({ children }) => <CrashBoundary onRetry={() => reset('Home')}>{children}</CrashBoundary>}
    >
      <Stack.Screen name="Home" component={Home} options={getRouteOptions('Home', colors)} />
    </Stack.Navigator>
  )
}
