import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { fireEvent, render, screen } from '@testing-library/react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { setOrderFlow, setCountry } from '../../state/location'
import { doSetProducts } from '../../state/catalogue'
import { makeProduct } from '../../testing/catalogue'
import { createSurroundings } from '../../testing/surroundings'
import type { RootRoutes } from '../../types/routes'
import { CountryPicker } from './CountryPicker'

const Stack = createStackNavigator<RootRoutes>()
const held = doSetProducts([makeProduct({ countryCode: 'SA' })])

test.each([
  ['the saved basket belongs to that country', [held], 'Saudi Arabia', false],
  ['it belongs to another one', [held], 'United Arab Emirates', true],
  ['nothing is known of it', [], 'Saudi Arabia', true],
  ['the same country again', [setCountry('AE')], 'United Arab Emirates', false],
  ['another country', [held, setCountry('AE')], 'Saudi Arabia', true],
])('%s', (_, before, choice, empties) => {
  const { wrapper: Surroundings, actions } = createSurroundings('en', setOrderFlow('pickup'), ...before)
  render(
    <SafeAreaProvider>
      <Surroundings>
        <NavigationContainer>
          <Stack.Navigator>
            <Stack.Screen name="CountryPicker" component={CountryPicker} />
          </Stack.Navigator>
        </NavigationContainer>
      </Surroundings>
    </SafeAreaProvider>,
  )
  fireEvent.press(screen.getByRole('button', { name: new RegExp(choice) }))
  const changes = empties ? ['COUNTRY_CHANGED', setOrderFlow.type] : []
  expect(actions.map(({ type }) => type)).toEqual([...changes, 'SET_COUNTRY'])
})
