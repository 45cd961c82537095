import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationProp,
  type NavigationState,
  StackActions,
  useFocusEffect,
  useNavigation,
  usePreventRemove,
  useRoute,
} from '@react-navigation/native'
import { useCallback, useEffect, useEffectEvent } from 'react'
import { getState } from '#/core/store'
import { onBackKey } from '#/platform/app'
import { onPresence } from '#/platform/presence'

export type Routes = ReactNavigation.RootParamList
export type RouteName = keyof Routes & string

/** The root stack, for navigation from outside the screens: at the end of a session, or by a link. */
export const root = createNavigationContainerRef<Routes>()

/**
 * Replaces all open screens by this route, so that no way back leads to them. Only pages that ask the customer to
 * confirm a delivery stay open, in front of it.
 */
export const enter = <Name extends 'Auth' | 'AuthLoading' | 'AppStack' | 'AppStackCompany'>(
  name: Name,
  params?: Routes[Name],
) => startAt({ name, params })

/**
 * Closes the page of a delivery that the customer has answered. He returns to the screen on which he opened its link.
 * If the link has started the app there is none, and the app begins as at any start. `answered` is the route's key.
 */
export function leaveDelivery(answered: string) {
  const routes = root.getRootState()?.routes.filter(({ key }) => key !== answered) ?? []
  if (routes.every(isDelivery)) startAt({ name: 'AuthLoadingScreen' }, answered)
  else root.dispatch(withRoutes({}, routes))
}

const isDelivery = ({ name }: { name: string }) => name.startsWith('VerifyDelivery')

function startAt(first: { name: RouteName; params?: object }, answered?: string) {
  const deliveries = (root.getRootState()?.routes ?? [])
    .filter((route) => isDelivery(route) && route.key !== answered)
    .map(({ key, name, params }) => ({ key, name, params }))
  root.reset({ index: deliveries.length, routes: [first, ...deliveries] })
}

type Arguments<Name extends RouteName> = undefined extends Routes[Name]
  ? [name: Name, params?: Routes[Name]]
  : [name: Name, params: Routes[Name]]

/**
 * Opens a screen by the name of its route, first looked up in this screen's own stack. If the stack already holds the
 * route, the screens above it close, and its parameters are replaced.
 *
 * If the customer has gone to another tab or to a delivery page meanwhile, he stays there: the screen opens in this
 * stack, where he finds it when he comes back.
 */
export function useOpenRoute() {
  const navigation = useNavigation()
  return useCallback(
    <Name extends RouteName>(...[name, params]: Arguments<Name>) => {
      const { navigate } = navigation as unknown as { navigate: (name: string, params?: object, how?: object) => void }
      if (navigation.isFocused()) return navigate(name, params, { pop: true })
      const isThere = navigation.getState()?.routes.some((route) => route.name === name)
      navigation.dispatch(isThere ? StackActions.popTo(name, params) : StackActions.push(name, params))
    },
    [navigation],
  )
}

/** Opens a new screen over this one. This screen stays as it is, and the way back leads to it. */
export function useOpenAbove() {
  const navigation = useNavigation()
  return useCallback(
    <Name extends RouteName>(...[name, params]: Arguments<Name>) =>
      navigation.dispatch(StackActions.push(name, params)),
    [navigation],
  )
}

/** Opens a screen of the signed-in trees by a link. A delivery page in front stays there, with the screen below it. */
export function openInFront<Name extends RouteName>(...[name, params]: Arguments<Name>) {
  const front = root.getCurrentRoute()
  root.dispatch(front && isDelivery(front) ? StackActions.push(name, params) : CommonActions.navigate(name, params))
}

export function useGoBack() {
  const navigation = useNavigation()
  return useCallback(() => {
    if (navigation.canGoBack()) navigation.goBack()
  }, [navigation])
}

/**
 * Opens the result of a finished order or payment, and closes the steps that led to it: the stack then holds its first
 * screen and this one, so that no way back leads to what has been paid or cancelled.
 */
export function useFinishAt() {
  const navigation = useNavigation()
  return useCallback(
    <Name extends RouteName>(...[name, params]: Arguments<Name>) =>
      navigation.dispatch((state) => {
        const first = state.routes[0] as (typeof state.routes)[number]
        return withRoutes(state, first.name === name ? [first] : [first, { name, params }])
      }),
    [navigation],
  )
}

/**
 * Closes this screen, and returns to the one that has asked for a result. The result is added to the parameters of that
 * screen, where `useRouteResult` reads it. If this stack does not hold that screen, it opens as `useFinishAt` does. Does
 * nothing if this screen has been closed meanwhile.
 */
export function useReturnTo() {
  const navigation = useNavigation()
  const { key } = useRoute()
  const finishAt = useFinishAt()
  return useCallback(
    (name: RouteName, result: object) => {
      const routes = navigation.getState()?.routes ?? []
      if (!routes.some((route) => route.key === key)) return
      if (routes.some((route) => route.name === name))
        navigation.dispatch(StackActions.popTo(name, result, { merge: true }))
      else finishAt(name, result as never)
    },
    [navigation, key, finishAt],
  )
}

const withRoutes = (stack: object, routes: object[]) =>
  CommonActions.reset({ ...stack, index: routes.length - 1, routes } as Parameters<typeof CommonActions.reset>[0])

/** Whether every tab shows its first screen, so that a restart of the app would lose no form and no payment. */
export function isAtStart({ type, routes } = root.getRootState() as NavigationState): boolean {
  const isOpen = ({ state }: (typeof routes)[number]) => state && !isAtStart(state as NavigationState)
  return (type === 'tab' || routes.length === 1) && !routes.some(isOpen)
}

const tabs = ['Home', 'Orders', 'Support', 'Wallet'] as const

/**
 * The way back from the first screen of a tab leads to the tab that the customer visited before. The store holds the order
 * of his visits. If the same screen lies over another one, the way back leads to that one.
 */
export function useTabBack() {
  const navigation = useNavigation()
  const openRoute = useOpenRoute()
  return useCallback(() => {
    if (navigation.getState()?.index) return navigation.goBack()
    const before = tabs[getState().currentTabIndexReducer.indexContainer.at(-2) ?? -1]
    if (before) openRoute(before)
  }, [navigation, openRoute])
}

/** Handles Android's back key while this screen is in front, instead of going back. */
export function useBackKey(handler: () => void, isEnabled = true) {
  const navigation = useNavigation()
  const onBack = useEffectEvent(handler)
  useEffect(() => {
    if (!isEnabled) return
    return onBackKey(() => {
      if (!navigation.isFocused()) return false
      onBack()
      return true
    })
  }, [navigation, isEnabled])
}

/**
 * Blocks the ways back while something runs whose result only this screen shows. `onTry` is called when the customer
 * tries to go back, and can let him leave. The app itself can still open other screens.
 */
export function useStayOnScreen(isNeeded: boolean, onTry: (leave: () => void) => void) {
  const navigation = useNavigation()
  usePreventRemove(isNeeded, ({ data: { action } }) => {
    const isWayBack = ['GO_BACK', 'POP', 'POP_TO_TOP'].includes(action.type)
    if (!isWayBack) return navigation.dispatch(action)
    // The customer may first have to answer a question, and the screen may be gone by then.
    onTry(() => navigation.isFocused() && navigation.dispatch(action))
  })
}

/** The parameters of this screen's route. A screen that serves several routes passes all their names. */
export function useParams<Name extends RouteName>(...names: Name[]) {
  const { name, params } = useRoute()
  if (!names.includes(name as Name)) throw new Error(`The screen of ${name} asks for the parameters of ${names}.`)
  return params as Routes[Name]
}

/** Runs once when the screen is mounted, and once each time it regains the focus. */
export function useOnFocus(handler: () => void) {
  const onFocus = useEffectEvent(handler)
  useFocusEffect(useCallback(() => void onFocus(), []))
}

/** Runs when the customer comes back from another app, or from the phone's settings. */
export function useOnAppReturn(handler: () => void) {
  const onReturn = useEffectEvent(handler)
  useEffect(() => onPresence((isHere) => isHere && onReturn()), [])
}

/**
 * Receives the result of another screen, which sets it as parameters of this screen's route. The handler runs on every
 * focus. The parameters are then removed, so that it gets each result once, and an empty record where there is none.
 */
export function useRouteResult<Name extends RouteName, Key extends keyof NonNullable<Routes[Name]> & string>(
  _name: Name,
  keys: Key[],
  handler: (result: Partial<Pick<NonNullable<Routes[Name]>, Key>>) => void,
) {
  const navigation = useNavigation<NavigationProp<Routes>>()
  const route = useRoute()
  useOnFocus(() => {
    const params = (route.params ?? {}) as Record<string, unknown>
    const found = keys.filter((key) => params[key] !== undefined)
    if (found.length > 0) navigation.setParams(Object.fromEntries(found.map((key) => [key, undefined])) as never)
    handler(Object.fromEntries(found.map((key) => [key, params[key]])) as never)
  })
}
