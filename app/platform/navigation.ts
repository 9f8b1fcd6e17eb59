import { CommonActions, StackActions, createNavigationContainerRef } from '@react-navigation/native'
import type { RootRoutes, RouteName } from '../types/routes'

/** The one way to the screens for code outside them. Set when the navigation container mounts. */
export const navigationRef = createNavigationContainerRef<RootRoutes>()

/** Workflows may name a route whose screen isn't there; that must not stop them. */
const isRegistered = (name: RouteName) =>
  navigationRef.isReady() && !!navigationRef.getRootState()?.routeNames.includes(name)

type Arguments<Name extends RouteName> = undefined extends RootRoutes[Name]
  ? [params?: RootRoutes[Name]]
  : [params: RootRoutes[Name]]

/** The names of the open routes, the shown one last. */
export function getOpenRoutes() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined
  return state?.routes.map(({ name }) => name) ?? []
}

const getShownKey = () => (navigationRef.isReady() ? navigationRef.getRootState()?.routes.at(-1)?.key : undefined)

/**
 * For work that takes a while and then leads on: the answer tells whether the screen that is shown now still is. Whoever
 * has gone elsewhere stays there.
 */
export function followScreen() {
  const key = getShownKey()
  return () => getShownKey() === key
}

/** Returns to the route when it is already open, else opens it. */
export function navigate<Name extends RouteName>(name: Name, ...[params]: Arguments<Name>) {
  if (isRegistered(name)) navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true }))
}

/** Opens the route above all others, also when it is open already. */
export function push<Name extends RouteName>(name: Name, ...[params]: Arguments<Name>) {
  if (isRegistered(name)) navigationRef.dispatch(StackActions.push(name, params))
}

/** Of several open screens of that route only the uppermost stays. */
export function keepLast(name: RouteName) {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined
  if (!state) return
  const last = state.routes.findLastIndex(route => route.name === name)
  const kept = state.routes.filter((route, place) => route.name !== name || place === last)
  if (kept.length === state.routes.length) return
  const action = CommonActions.reset({ ...state, index: kept.length - 1, routes: kept })
  navigationRef.dispatch({ ...action, target: state.key })
}

export function replace<Name extends RouteName>(name: Name, ...[params]: Arguments<Name>) {
  if (isRegistered(name)) navigationRef.dispatch(StackActions.replace(name, params))
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack()
}

/** For a screen that may be the only one. */
export const goBackOrHome = () => (navigationRef.isReady() && navigationRef.canGoBack() ? goBack() : reset('Home'))

export function pop() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.dispatch(StackActions.pop())
}

/** Closes these routes wherever they lie. Those above and below stay as they are. */
export function close(...names: RouteName[]) {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined
  if (!state) return
  const routes = state.routes.filter(({ name }) => !names.some(closed => closed === name))
  if (routes.length === 0 || routes.length === state.routes.length) return
  navigationRef.dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 }))
}

/** Closes whatever lies between the first screen and the one in sight, which stay as they are. */
export function closeCovered() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined
  if (!state) return
  const routes = state.routes.filter(({ name }, place) => place === state.index || (place === 0 && name === 'Home'))
  if (routes.length === state.routes.length) return
  const action = CommonActions.reset({ ...state, routes, index: routes.length - 1 })
  navigationRef.dispatch({ ...action, target: state.key })
}

/** Shows `name`; going back walks through `history` from its end. */
export function resetWithHistory(name: RouteName, history: RouteName[]) {
  const routes = [...history, name].filter(isRegistered).map(route => ({ name: route }))
  if (isRegistered(name)) navigationRef.dispatch(CommonActions.reset({ index: routes.length - 1, routes }))
}

export const reset = (name: RouteName) => resetWithHistory(name, [])

export function setParams(params: object) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.setParams(params))
}
