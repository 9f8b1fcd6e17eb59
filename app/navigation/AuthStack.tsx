import { createStackNavigator } from '@react-navigation/stack'
import { useColors } from '../contexts/colors'
import { GenericWebView } from '../screens/session/GenericWebView'
import { Login } from '../screens/session/Login'
import { Register } from '../screens/session/Register'
import { Reset } from '../screens/session/Reset'
import { SmsSecure } from '../screens/session/SmsSecure'
import type { AuthRoutes } from '../types/routes'
import { getAuthRouteOptions } from './routeOptions'

const Stack = createStackNavigator<AuthRoutes>()

/** The sign-in screens, which come together. */
export function AuthStack() {
  const colors = useColors()
  return (
    <Stack.Navigator screenOptions={{ cardStyle: { flex: 1, overflow: 'hidden' } }}>
      <Stack.Screen name="Login" component={Login} options={getAuthRouteOptions('Login', colors)} />
      <Stack.Screen name="Register" component={Register} options={getAuthRouteOptions('Register', colors)} />
      <Stack.Screen name="Reset" component={Reset} options={getAuthRouteOptions('Reset', colors)} />
      <Stack.Screen name="SmsSecure" component={SmsSecure} options={getAuthRouteOptions('SmsSecure', colors)} />
      <Stack.Screen
        name="GenericWebView"
        component={GenericWebView}
        options={getAuthRouteOptions('GenericWebView', colors)}
      />
    </Stack.Navigator>
  )
}
