import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator, type StackScreenProps } from '@react-navigation/stack'
import type { ComponentType } from 'react'
import { navigationRef } from '../platform/navigation'
import type { RootRoutes, RouteName } from '../types/routes'
import { routeNames } from './navigation'

const Stack = createStackNavigator<RootRoutes>()
const Elsewhere = () => null

type Props = {
  /** All others are there, too, but empty. */
  screens?: { [Name in RouteName]?: ComponentType<StackScreenProps<RootRoutes, Name>> }
  first?: { name: RouteName; params?: object }
}

/** The app's screens and the ways between them, without their headers. */
export const AppScreens = ({ screens = {}, first = { name: 'Home' } }: Props) => (
  <NavigationContainer ref={navigationRef} initialState={{ routes: [first] }}>
    <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
      {routeNames.map(name => (
        <Stack.Screen key={name} name={name} component={(screens[name] as ComponentType | undefined) ?? Elsewhere} />
      ))}
    </Stack.Navigator>
  </NavigationContainer>
)
