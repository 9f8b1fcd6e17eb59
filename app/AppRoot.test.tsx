import { createStackNavigator } from '@react-navigation/stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { AppRoot, Overlays } from './AppRoot'
import { device } from './platform/device'
import { takePress } from './platform/doubleTap'
import { noteFirstSight } from './platform/firstSight'
import { openLink } from './platform/links'
import { goBack, navigate, setParams } from './platform/navigation'
import { restartApp } from './platform/restart'
import { storage } from './platform/storage'
import { screenChanged } from './state/analytics'
import { setOrderFlow } from './state/location'
import { analytics, store } from './state/store'
import { setShouldUpgrade } from './state/versions'
import { IOS_APP_URL } from './utils/webLinks'

jest.mock('./platform/links')
jest.mock('./platform/restart')
let mockConnection = (_: boolean) => {}
jest.mock('./platform/splash', () => ({ hideSplash: () => undefined }))
jest.mock('./platform/connectivity', () => ({
  onConnectivityChange: (listener: typeof mockConnection) => {
    mockConnection = listener
    return () => undefined
  },
}))
const mockStack = createStackNavigator()
const MockMenu = () => <Text>The menu</Text>
const MockItem = () => null
jest.mock('./navigation/RootStack', () => ({
  RootStack: () => (
    <mockStack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
      <mockStack.Screen name="Home" component={MockMenu} />
      <mockStack.Screen name="Item" component={MockItem} />
    </mockStack.Navigator>
  ),
}))

beforeAll(() => {
  noteFirstSight()
  return Overlays.load()
})

beforeEach(async () => {
  jest.useFakeTimers()
  render(
    <SafeAreaProvider>
      <Provider store={store}>
        <AppRoot />
      </Provider>
    </SafeAreaProvider>,
  )
  await act(async () => undefined)
})

const go = (step: () => unknown) => act(async () => void step())

test('analytics hears of each new screen, but not of the first one or of new parameters', async () => {
  const reports: unknown[] = []
  analytics.addMiddleware(() => next => action => {
    if (screenChanged.match(action)) reports.push(action.payload)
    return next(action)
  })
  await go(() => setParams({ sort: 'store' }))
  await go(() => navigate('Item', { productId: 7 }))
  await go(() => setParams({ lineItemId: 1 }))
  await go(goBack)
  expect(reports).toEqual([
    { screen: 'Item', params: { productId: 7 } },
    { screen: 'Home', params: { sort: 'store' } },
  ])
})

test('an app that is too old shows only the way to a newer one, and afterwards begins at home', async () => {
  await go(() => navigate('Item', { productId: 7 }))
  await go(() => store.dispatch(setShouldUpgrade(true)))
  expect(screen.queryByText('The menu', { includeHiddenElements: true })).toBeNull()
  fireEvent.press(screen.getByRole('button', { name: 'Upgrade Now' }))
  expect(screen.getByText('You will now be taken to the App Store.')).toBeOnTheScreen()
  await go(() => fireEvent.press(screen.getByRole('button', { name: 'OK' })))
  expect(openLink).toHaveBeenCalledWith(IOS_APP_URL)

  await go(() => store.dispatch(setShouldUpgrade(false)))
  expect(screen.getByText('The menu')).toBeOnTheScreen()
})

test('in a browser the newer app comes with the page, and goes on with what was chosen', async () => {
  const platform = jest.replaceProperty(device, 'platform', 'web')
  store.dispatch(setOrderFlow('pickup'))
  await go(() => store.dispatch(setShouldUpgrade(true)))
  fireEvent.press(screen.getByRole('button', { name: 'Upgrade Now' }))
  await go(() => jest.advanceTimersByTimeAsync(100))
  expect(restartApp).toHaveBeenCalledTimes(1)
  expect(await storage.getItem('journey')).toContain('"orderFlow":"pickup"')
  platform.restore()
  await go(() => store.dispatch(setShouldUpgrade(false)))
})

async function loseConnection() {
  await go(() => mockConnection(false))
  await go(() => jest.advanceTimersByTime(2000))
}

test('says that the connection is gone each time it goes', async () => {
  for (let loss = 0; loss < 2; loss++) {
    await loseConnection()
    fireEvent.press(screen.getByRole('button', { name: 'OK' }))
    expect(screen.queryByRole('button', { name: 'OK' })).toBeNull()
    await go(() => mockConnection(true))
  }
})

test('the second tap of whoever closes a dialog does not press what lies below', async () => {
  const touch = () => fireEvent(screen.getByText('The menu'), 'touchStart')
  await loseConnection()
  fireEvent.press(screen.getByRole('button', { name: 'OK' }))
  touch()
  expect(takePress()).toBe(false)
  act(() => jest.advanceTimersByTime(300))
  touch()
  expect(takePress()).toBe(true)
})
