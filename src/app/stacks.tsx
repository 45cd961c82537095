import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { type ReactElement, type ReactNode, Suspense } from 'react'
import { BrokenScreen } from '#/app/BrokenScreen'
import type { RouteParams } from '#/app/routeParams'
import { type AppRoute, appRoutes, routeNames } from '#/app/routes'
import { ScreenEntry } from '#/platform/ScreenEntry'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Loader } from '#/ui/Loader'
import { Recover } from '#/ui/Recover'

/** The stack navigator for the whole app. */
export const Stack = createNativeStackNavigator<RouteParams>()

export const screenLayout = ({ children }: { children: ReactElement }) => (
  <ScreenEntry>
    <Recover failed={<BrokenScreen />}>
      <Suspense fallback={<Loader />}>{children}</Suspense>
    </Recover>
  </ScreenEntry>
)

/** All screens of the route table, for every stack of the signed-in trees. */
const tableScreens = routeNames.map((name) => {
  const route: AppRoute = appRoutes[name]
  const { header } = route
  return (
    <Stack.Screen
      key={name}
      name={name}
      component={route.screen}
      options={
        header && {
          headerShown: true,
          header: ({ route: { params } }) => (
            <HeaderBackBtn title={header.title((params ?? {}) as Record<string, unknown>)} look={header.look} />
          ),
        }
      }
    />
  )
})

/** A stack with all screens of the route table. `children` adds others, like the tab bar. */
export function TableStack({
  first,
  gestureEnabled,
  children,
}: {
  first: keyof RouteParams
  gestureEnabled?: boolean
  children?: ReactNode
}) {
  return (
    <Stack.Navigator
      initialRouteName={first}
      // Since iOS 26, screens otherwise go back by a swipe from anywhere, even while a map or the stars are dragged.
      screenOptions={{ headerShown: false, gestureEnabled, fullScreenGestureEnabled: false }}
      screenLayout={screenLayout}
    >
      {children}
      {tableScreens}
    </Stack.Navigator>
  )
}
