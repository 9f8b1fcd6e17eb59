import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, render } from '@testing-library/react-native'
import { BackHandler } from 'react-native'
import { getOpenRoutes, goBackOrHome, navigate, navigationRef, reset } from '../platform/navigation'
import type { RootRoutes } from '../types/routes'
import { useBackTo } from './useBackTo'

const Stack = createStackNavigator<RootRoutes>()
const Page = () => null

/** Android asks the latest first, and leaves the app when none has dealt with the press. */
function watchPresses() {
  const handlers: (() => boolean | null | undefined)[] = []
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, handler) => {
    handlers.push(handler)
    return { remove: () => void handlers.splice(handlers.indexOf(handler), 1) }
  })
  return () => {
    let isHeard = false
    act(() => void (isHeard = handlers.toReversed().some(handler => handler())))
    return isHeard
  }
}

test('the button is meant for the screen in front, leads home from a lone one, and from there out of the app', () => {
  const press = watchPresses()
  const Profile = () => {
    useBackTo(goBackOrHome)
    return null
  }
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Page} />
        <Stack.Screen name="Profile" component={Profile} />
        <Stack.Screen name="Cards" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  )
  act(() => navigate('Profile'))
  act(() => navigate('Cards'))
  expect(press()).toBe(true)
  expect(getOpenRoutes()).toEqual(['Home', 'Profile'])
  expect(press()).toBe(true)
  expect(getOpenRoutes()).toEqual(['Home'])

  act(() => reset('Profile'))
  expect(press()).toBe(true)
  expect(getOpenRoutes()).toEqual(['Home'])
  expect(press()).toBe(false)
})
