import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { TarvenLogoIcon } from '../icons/brand'
import { getOpenRoutes, navigationRef, reset, setParams } from '../platform/navigation'
import { store } from '../state/store'
import { createSurroundings } from '../testing/surroundings'
import { colors } from '../theme/colors'
import type { AuthRoutes, RootRoutes, RouteName } from '../types/routes'
import { navigatorDefaults } from './headers'
import { linkingConfig } from './linking'
import { getAuthRouteOptions, getRouteOptions } from './routeOptions'

jest.mock('../platform/statusBarHeight', () => ({ statusBarHeight: 59 }))

const Stack = createStackNavigator<RootRoutes>()
const Page = () => null

const SignIn = createStackNavigator<AuthRoutes>()
const AuthStack = () => (
  <SignIn.Navigator>
    {(['Login', 'SmsSecure'] as const).map(name => (
      <SignIn.Screen key={name} name={name} component={Page} options={getAuthRouteOptions(name, colors)} />
    ))}
  </SignIn.Navigator>
)

/** Small screens with the app's headers, of which the last one shows. Gives what they dispatch. */
function open(names: RouteName[], params?: object) {
  const { wrapper: Surroundings, actions } = createSurroundings()
  const routes = names.map((name, place) => ({ name, params: place === names.length - 1 ? params : undefined }))
  render(
    <SafeAreaProvider>
      <Surroundings>
        <NavigationContainer ref={navigationRef} initialState={{ index: routes.length - 1, routes }}>
          <Stack.Navigator>
            {names.map(name => (
              <Stack.Screen
                key={name}
                name={name}
                component={name === 'Auth' ? AuthStack : Page}
                options={getRouteOptions(name, colors)}
              />
            ))}
          </Stack.Navigator>
        </NavigationContainer>
      </Surroundings>
    </SafeAreaProvider>,
  )
  return actions
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const getButtons = () => ['Back', 'Close', 'Cancel', 'Save'].filter(name => screen.queryByRole('button', { name }))
const showsMark = () => screen.UNSAFE_queryAllByType(TarvenLogoIcon).length > 0

test.each<[RouteName, string[], boolean]>([
  ['Item', [], false],
  ['Location', ['Back'], true],
  ['Profile', ['Back'], true],
  ['QRCodeDetails', ['Back'], true],
  ['Account', ['Back', 'Save'], true],
  ['ThreeDSecure', ['Cancel'], true],
  ['CountryPicker', [], true],
  ['PostRating', ['Close'], true],
  ['SavedLocationForm', ['Back'], true],
  ['ExpandedMap', ['Back'], true],
  ['GenericWebView', ['Back'], false],
  ['GroupOrderLockedScreen', ['Back'], true],
])('the header of "%s" has the buttons %j', (name, buttons, hasMark) => {
  open(['Home', name])
  expect(getButtons()).toEqual(buttons)
  expect(showsMark()).toBe(hasMark)
  expect(screen.queryByText(name)).toBeNull()
})

test('the mark fits below a high status bar', () => {
  expect(StyleSheet.flatten(navigatorDefaults.headerStyle)).toMatchObject({ height: 119 })
})

test.each<[RouteName]>([['GenericWebView'], ['GroupOrderLockedScreen']])(
  'with nothing below it "%s" has no way back',
  name => {
    open([name])
    expect(getButtons()).toEqual([])
  },
)

test.each<[RouteName, string, RouteName[]]>([
  ['Payment', 'Back', ['Home', 'Item']],
  ['ScannerPermissions', 'Back', ['Home']],
  ['PostRating', 'Close', ['Home']],
  ['Auth', 'Back', ['Home', 'Item']],
])('from "%s" "%s" leads to %j', (name, button, routes) => {
  open(['Home', 'Item', name])
  press(button)
  expect(getOpenRoutes()).toEqual(routes)
})

test('with nothing below it the profile leads home', () => {
  open(['Profile', 'Home'])
  act(() => reset('Profile'))
  press('Back')
  expect(getOpenRoutes()).toEqual(['Home'])
})

test('a refused basket preview is left by the workflow alone', () => {
  const dispatch = jest.spyOn(store, 'dispatch')
  open(['Home', 'BasketPreview'])
  press('Back')
  expect(dispatch.mock.calls).toEqual([[{ type: 'REJECT_BASKET_CHANGE' }]])
  expect(getOpenRoutes()).toEqual(['Home', 'BasketPreview'])
})

test.each([
  [false, ['SMS_OTP_FLOW_BACK']],
  [true, ['SMS_OTP_FLOW_BACK', 'SIGNOUT']],
])('leaving the one-time code is left to the workflow; it ends the session: %s', (signout, types) => {
  const dispatch = jest.spyOn(store, 'dispatch').mockClear()
  open(['Home', 'Auth'], { screen: 'SmsSecure', params: { signout } })
  press('Back')
  expect(dispatch.mock.calls).toEqual(types.map(type => [{ type }]))
  expect(getOpenRoutes()).toEqual(['Home', 'Auth'])
})

test('leaving the page of the bank ends the payment first', () => {
  const actions = open(['Home', 'Payment', 'ThreeDSecure'])
  press('Cancel')
  expect(actions).toEqual([{ type: 'PAYMENT_CANCEL_CHECKOUT' }])
  expect(getOpenRoutes()).toEqual(['Home', 'Payment'])
})

test('a way back of its own goes before the ordinary one', () => {
  const onBack = jest.fn()
  const warn = jest.spyOn(console, 'warn').mockReturnValue()
  open(['Home', 'AccountDeletion'], { onBack })
  expect(warn.mock.calls).toEqual([[expect.stringContaining('params.onBack (Function)')]])
  warn.mockRestore()
  press('Back')
  expect(onBack).toHaveBeenCalledTimes(1)
  expect(getOpenRoutes()).toHaveLength(2)
})

test('the account can be saved once its form says so', () => {
  const submitForm = jest.fn()
  open(['Home', 'Account'])
  const form = { isDirty: true, isValid: true, isSubmitting: false, submitForm }
  for (const flaw of [{ isDirty: false }, { isValid: false }, { isSubmitting: true }]) {
    act(() => setParams({ ...form, ...flaw }))
    expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled()
  }
  act(() => setParams(form))
  press('Save')
  expect(submitForm).toHaveBeenCalledTimes(1)
})

test('a link that arrives on another screen returns to the home screen that is open', () => {
  open(['Home', 'Item'])
  const state = linkingConfig.getStateFromPath?.('store/12', linkingConfig.config)
  const action = state && linkingConfig.getActionFromState?.(state, linkingConfig.config)
  act(() => navigationRef.dispatch(action!))
  expect(getOpenRoutes()).toEqual(['Home'])
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ sort: 'store', id: '12' })
})
