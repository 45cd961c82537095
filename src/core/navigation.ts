import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationProp,
  type NavigationState,
  StackActions,
  useNavigation,
  usePreventRemove,
  useRoute,
} from '@react-navigation/native'
import { useCallback, useEffect, useEffectEvent } from 'react'
import { getState } from '#/core/store'
import { onAppState, onBackKey } from '#/platform/app'

export type Routes = ReactNavigation.RootParamList
export type RouteName = keyof Routes & string

/** The root stack, for what concerns the whole app: the end of a session, links. */
export const root = createNavigationContainerRef<Routes>()

/**
 * The app starts anew here, and no way back leads to what was before. A delivery that waits for its customer's answer
 * stays in front.
 */
export const enter = <Name extends 'Auth' | 'AuthLoading' | 'AppStack' | 'AppStackCompany'>(
  name: Name,
  params?: Routes[Name],
) => startAt({ name, params })

/**
 * This delivery has its customer's answer: he goes on where its link has met him, be it at his bank's page. Where the
 * link has started the app, it decides where he goes.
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
 * Opens a screen by its route's name, looked up from this screen outward. A route that its stack already holds
 * is returned to: the screens above it close, and its parameters become exactly these.
 *
 * Nobody is called back by it: what opens for a customer who is in another tab by now, or reads a delivery's page,
 * waits for him in this stack.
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

/** Opens a screen of the signed-in trees over whatever is in front, for links. Only a delivery lies over it. */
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
 * Leaves what is finished for its outcome: the stack then holds its first screen and this one, so that no way back
 * leads to what has been paid or given up.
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

type Route = NavigationState['routes'][number]

const withRoutes = (stack: object, routes: object[]) =>
  CommonActions.reset({ ...stack, index: routes.length - 1, routes } as Parameters<typeof CommonActions.reset>[0])

/**
 * Several tabs may hold the same thing open. Once it is finished in this one it closes in all others, with whatever lies
 * over it.
 */
export function useCloseElsewhere() {
  const navigation = useNavigation()
  return useCallback(
    (isFinished: (route: Route) => boolean) => {
      const own = navigation.getState()?.key
      const close = ({ key, routes } = root.getRootState() as NavigationState) => {
        for (const { state } of routes) if (state) close(state as NavigationState)
        const first = routes.findIndex(isFinished)
        if (key !== own && first > 0) root.dispatch({ ...withRoutes({}, routes.slice(0, first)), target: key })
      }
      close()
    },
    [navigation],
  )
}

const tabs = ['Home', 'Orders', 'Support', 'Wallet'] as const

/** Leads back to the tab where the customer was before this one; the store remembers the tabs that he visited. */
export function useTabBack() {
  const navigation = useNavigation()
  const openRoute = useOpenRoute()
  return useCallback(() => {
    const before = tabs[getState().currentTabIndexReducer.indexContainer.at(-2) ?? -1]
    if (!before) return
    openRoute(before)
    // Opened from a page of another tab, the screen lies over that page: the tab shows its first one again.
    if (navigation.getState()?.index) navigation.dispatch(StackActions.popToTop())
  }, [navigation, openRoute])
}

/** What Android's back key does while this screen is in front, in place of going back. */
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
 * Keeps the customer on this screen while something runs of which he would not hear elsewhere: no way back leads out.
 * `onTry` may say why, or let him leave after all. Where the app itself goes on, it does.
 */
export function useStayOnScreen(isNeeded: boolean, onTry: (leave: () => void) => void) {
  const navigation = useNavigation()
  usePreventRemove(isNeeded, ({ data: { action } }) => {
    const isWayBack = ['GO_BACK', 'POP', 'POP_TO_TOP'].includes(action.type)
    if (!isWayBack) return navigation.dispatch(action)
    // By the time he answers, the screen may be gone.
    onTry(() => navigation.isFocused() && navigation.dispatch(action))
  })
}

/** The parameters that this screen was opened with. One that serves several routes names them all. */
export function useParams<Name extends RouteName>(...names: Name[]) {
  const { name, params } = useRoute()
  if (!names.includes(name as Name)) throw new Error(`The screen of ${name} asks for the parameters of ${names}.`)
  return params as Routes[Name]
}

/** Runs when the screen is mounted, and whenever it regains the focus: once each time. */
export function useOnFocus(handler: () => void) {
  const navigation = useNavigation()
  const onFocus = useEffectEvent(handler)
  useEffect(() => {
    let hasFocus = false
    const gain = () => {
      if (!hasFocus) onFocus()
      hasFocus = true
    }
    if (navigation.isFocused()) gain()
    const stops = [
      navigation.addListener('focus', gain),
      navigation.addListener('blur', () => {
        hasFocus = false
      }),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [navigation])
}

/** Runs when the customer comes back from another app, or from the phone's settings. */
export function useOnAppReturn(handler: () => void) {
  const onReturn = useEffectEvent(handler)
  useEffect(() => onAppState((next) => next === 'active' && onReturn()), [])
}

/**
 * What another screen left for this one, as parameters of its route: the handler gets it once, on the next focus,
 * and the keys are gone. A return without a result calls the handler with an empty record.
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
