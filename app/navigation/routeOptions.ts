import { TransitionPresets, type StackNavigationOptions, type StackNavigationProp } from '@react-navigation/stack'
import type { RouteProp } from '@react-navigation/native'
import { createElement } from 'react'
import { navigate } from '../platform/navigation'
import { rejectBasketChange } from '../state/locationRequests'
import { store } from '../state/store'
import type { Palette } from '../theme/colors'
import type { RootRoutes, RouteName } from '../types/routes'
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

type Screen<Name extends RouteName> = {
  navigation: StackNavigationProp<RootRoutes, Name>
  route: RouteProp<RootRoutes, Name>
  colors: Palette
}

type Options = { [Name in RouteName]?: (screen: Screen<Name>) => StackNavigationOptions }

const plain = ({ navigation }: { navigation: { goBack: () => void } }): StackNavigationOptions => ({
  ...navigatorDefaults,
  headerLeft: renderBackButton(() => navigation.goBack()),
})

const general = ({ navigation }: { navigation: { goBack: () => void } }) =>
  generalNavigationOptions(() => navigation.goBack())

const overContent: StackNavigationOptions = { headerTransparent: true }

/** Slides in from below; where it takes the place of another screen, that one seems to be left. */
const modal: StackNavigationOptions = {
  ...TransitionPresets.ModalSlideFromBottomIOS,
  animation: 'slide_from_bottom',
  animationTypeForReplace: 'pop',
}

/** The header and the way back of every route. A route that isn't named has no header. */
export const routeOptions: Options = {
  Location: plain,
  // The workflow that hears of the refusal leaves the screen.
  BasketPreview: () => ({
    ...navigatorDefaults,
    headerLeft: renderBackButton(() => store.dispatch(rejectBasketChange())),
  }),
  GroupOrderBasketPreview: plain,
  PickupLocationList: plain,
  Payment: plain,
  PayWithCard: plain,
  Profile: screen => ({ ...plain(screen), headerMode: 'float' }),
  GenericWebView: ({ navigation }) => ({
    ...overContent,
    headerShown: true,
    headerTitle: '',
    headerLeft: navigation.canGoBack() ? renderBackButton(() => navigation.goBack()) : () => null,
  }),
  QRCodeDetails: general,
  OrderHistory: plain,
  Cards: general,
  AddCard: general,
  Account: ({ navigation, route }) =>
    generalNavigationOptions(
      () => navigation.goBack(),
      () => createElement(SaveButton, { form: route.params }),
    ),
  AccountDeletion: ({ route }) => generalNavigationOptions(() => customBackHandler(route)),
  ThreeDSecure: ({ navigation }) => ({
    ...navigatorDefaults,
    headerRight: () => createElement(HeaderRight, { navigation }),
  }),
  CountryPicker: ({ colors }) => redThemedNavigationOptions(colors),
  PostRating: ({ colors }) => ({
    ...navigatorDefaults,
    headerStyle: { backgroundColor: colors.beige, elevation: 0, shadowOpacity: 0 },
    headerLeft: renderCloseButton(() => navigate('Home')),
  }),
  SavedLocationForm: screen => ({ ...plain(screen), ...modal }),
  ViewSavedLocation: screen => ({ ...plain(screen), ...modal }),
  QrCodeScanner: screen => ({ ...general(screen), headerMode: 'float' }),
  ScannerPermissions: () => generalNavigationOptions(() => navigate('Home')),
  GroupOrderLockedScreen: ({ colors }) => ({ ...redThemedNavigationOptions(colors), headerLeft: undefined }),
  CurbsideGuideScreen: plain,
  GroupOrderDetails: general,
  SavedCars: general,
  FavoritesList: screen => ({ ...plain(screen), headerMode: 'float' }),
  ExpandedMap: screen => ({ ...general(screen), ...overContent }),
}
