import { createStackNavigator } from '@react-navigation/stack'
import { act, render, screen, waitFor } from '@testing-library/react-native'
import { Linking, Text } from 'react-native'
import { App } from './App'
import { Overlays } from './AppRoot'
import { noteFirstSight } from './platform/firstSight'

jest.mock('./platform/fonts', () => ({ useAppFonts: () => true }))
jest.mock('./platform/splash', () => ({ hideSplash: () => undefined }))
jest.mock('./platform/connectivity', () => ({ onConnectivityChange: () => () => undefined }))
jest.mock('./workflows/startup', () => ({ askAheadOfStartup: () => [].values() }))
const mockStack = createStackNavigator()
const MockMenu = ({ route }: { route: { params?: object } }) => <Text>{JSON.stringify(route.params)}</Text>
jest.mock('./navigation/RootStack', () => ({
  RootStack: () => (
    <mockStack.Navigator>
      <mockStack.Screen name="Home" component={MockMenu} />
    </mockStack.Navigator>
  ),
}))

beforeAll(() => {
  noteFirstSight()
  return Overlays.load()
})

test('each window that Android opens follows the link that it was opened by', async () => {
  jest.useFakeTimers()
  const getLink = jest.spyOn(Linking, 'getInitialURL')
  for (const id of ['k3f9q', 'k3f9r']) {
    getLink.mockResolvedValue(`tarven://carts/${id}`)
    const { unmount } = render(<App />)
    await waitFor(() => expect(screen.getByText(/carts/)).toHaveTextContent(new RegExp(id)))
    await act(async () => unmount())
  }
})
