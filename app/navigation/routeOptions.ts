import { getFocusedRouteNameFromRoute, type RouteProp } from '@react-navigation/native'
import { TransitionPresets, type StackNavigationOptions, type StackNavigationProp } from '@react-navigation/stack'
import { createElement } from 'react'
import { smsBackAction } from '../hooks/smsBackAction'
import { TarvenLogoIcon } from '../icons/brand'
import { goBackOrHome, navigate } from '../platform/navigation'
import { rejectBasketChange } from '../state/locationRequests'
import { store } from '../state/store'
import type { Palette } from '../theme/colors'
import type { AuthRoutes, RootRoutes, RouteName } from '../types/routes'
import {
  customBackHandler,
  generalNavigationOptions,
  HeaderRight,
  navigatorDefaults,
  redThemedNavigationOptions,
  renderBackButton,
  renderCloseButton,
  SaveButton,
} from './headers'

type Screen<Routes extends RootRoutes | AuthRoutes, Name extends keyof Routes> = {
  navigation: StackNavigationProp<Routes, Name>
  route: RouteProp<Routes, Name>
}

type Options<Routes extends RootRoutes | AuthRoutes> = {
  [Name in keyof Routes]: (screen: Screen<Routes, Name> & { colors: Palette }) => StackNavigationOptions
}

/** The brand mark, and a way back to the screen below. */
const plain = ({ navigation }: { navigation: { goBack: () => void } }) =>
  generalNavigationOptions(() => navigation.goBack())

const overContent: StackNavigationOptions = { headerTransparent: true }

const webPage = (
  navigation: { canGoBack: () => boolean; goBack: () => void },
  fillColor?: string,
  ground?: string,
): StackNavigationOptions => ({
  ...overContent,
  headerShown: true,
  headerTitle: () => null,
  headerLeft: navigation.canGoBack() ? renderBackButton(() => navigation.goBack(), fillColor, ground) : () => null,
})

/** Slides in from below; where it takes the place of another screen, that one seems to be left. */
const modal: StackNavigationOptions = {
  ...TransitionPresets.ModalSlideFromBottomIOS,
  animation: 'slide_from_bottom',
  animationTypeForReplace: 'pop',
}

/** These have a way back of their own, or need none. */
const bare = (): StackNavigationOptions => ({ headerShown: false })

/** Of the routes that differ from the others. */
const routeOptions: Partial<Options<RootRoutes>> = {
  Home: bare,
  Item: bare,
  Order: bare,
  OrderHistoryDetails: bare,
  FavoriteListDetails: bare,
  AllergensGuide: bare,
  // The workflow that hears of the refusal leaves the screen.
  BasketPreview: () => generalNavigationOptions(() => store.dispatch(rejectBasketChange())),
  Profile: () => ({ ...generalNavigationOptions(goBackOrHome), headerMode: 'float' }),
  GenericWebView: ({ navigation }) => webPage(navigation),
  Auth: ({ route }) => ({
    headerShown: false,
    gestureEnabled: getFocusedRouteNameFromRoute(route) !== 'SmsSecure',
  }),
  // The same mark in every country.
  OrderDetails: screen => ({ ...plain(screen), headerTitle: () => createElement(TarvenLogoIcon, { size: '55' }) }),
  Account: ({ navigation, route }) =>
    generalNavigationOptions(
      () => navigation.goBack(),
      () => createElement(SaveButton, { form: route.params }),
    ),
  AccountDeletion: ({ route }) => generalNavigationOptions(() => customBackHandler(route)),
  ThreeDSecure: () => ({ ...navigatorDefaults, headerRight: () => createElement(HeaderRight) }),
  CountryPicker: ({ colors }) => redThemedNavigationOptions(colors),
  PostRating: ({ colors }) => ({
    ...navigatorDefaults,
    headerStyle: [navigatorDefaults.headerStyle, { backgroundColor: colors.beige }],
    headerLeft: renderCloseButton(() => navigate('Home')),
  }),
  SavedLocationForm: screen => ({ ...plain(screen), ...modal }),
  ViewSavedLocation: screen => ({ ...plain(screen), ...modal }),
  QrCodeScanner: screen => ({ ...plain(screen), headerMode: 'float' }),
  ScannerPermissions: () => generalNavigationOptions(() => navigate('Home')),
  GroupOrderLockedScreen: ({ colors, navigation }) =>
    redThemedNavigationOptions(colors, navigation.canGoBack() ? () => navigation.goBack() : undefined),
  FavoritesList: screen => ({ ...plain(screen), headerMode: 'float' }),
  ExpandedMap: screen => ({ ...plain(screen), ...overContent }),
}

const signIn = ({ route, colors }: { route: { params?: { onBack?: () => void } }; colors: Palette }) =>
  redThemedNavigationOptions(colors, () => customBackHandler(route))

/** The sign-in screens stand in a stack of their own. */
const authRouteOptions: Options<AuthRoutes> = {
  Login: signIn,
  Register: signIn,
  Reset: signIn,
  // The workflow that hears of it leaves the screen. A swipe would pass it by.
  SmsSecure: ({ route, colors }) => ({
    ...redThemedNavigationOptions(colors, () => smsBackAction(route, store.dispatch)),
    gestureEnabled: false,
  }),
  GenericWebView: ({ navigation, colors }) => webPage(navigation, colors.white, colors.deepRed),
}

/** The header and the way back of a route. */
export const getRouteOptions =
  <Name extends RouteName>(name: Name, colors: Palette) =>
  (screen: Screen<RootRoutes, Name>): StackNavigationOptions =>
    (routeOptions[name] ?? plain)({ ...screen, colors })

export const getAuthRouteOptions =
  <Name extends keyof AuthRoutes>(name: Name, colors: Palette) =>
  (screen: Screen<AuthRoutes, Name>) =>
    authRouteOptions[name]({ ...screen, colors })
