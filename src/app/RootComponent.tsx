import { NavigationContainer } from '@react-navigation/native'
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { useEffect, useState } from 'react'
import { Keyboard, StatusBar, View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { App } from '#/app/App'
import { config } from '#/core/config'
import { DropDownHolder } from '#/core/DropDownHolder'
import { readMissed } from '#/core/load'
import { root } from '#/core/navigation'
import { restoreSession, signedInUser } from '#/core/session'
import { appStateAction, dispatch, store } from '#/core/store'
import { type Language, readsRightToLeft, setLanguage } from '#/core/translations'
import { deliveryRoute } from '#/home/links'
import { openSharedOrder } from '#/home/sharedOrders'
// These two clear what a customer leaves on the phone when his session ends. It can end on the first screen already.
import '#/home/pushToken'
import '#/home/supportChat'
import { startAttribution } from '#/platform/analytics'
import { onBackKey, onEdgeSwipe, restartApp } from '#/platform/app'
import { forceRightToLeft, isRightToLeft } from '#/platform/direction'
import { initialLink, onLink } from '#/platform/links'
import { onOnline } from '#/platform/network'
import { offerNavigation } from '#/platform/offerNavigation'
import { PhoneOverlay } from '#/platform/PhoneOverlay'
import { phone } from '#/platform/phone'
import { onPresence } from '#/platform/presence'
import { push } from '#/platform/push'
import { storage } from '#/platform/storage'
import { withUpdates } from '#/platform/updates'
import { DoubleTapGuard } from '#/ui/DoubleTapGuard'
import { DropDownAlert } from '#/ui/DropDownAlert'
import { loadFonts } from '#/ui/fonts'
import { LayerHost } from '#/ui/Layer'

/** The first screen of the navigation, if a link to a delivery has started the app. */
type Start = { initialState?: { routes: NonNullable<ReturnType<typeof deliveryRoute>>[] } }

/**
 * The link that started the app. An iPhone can close the app's window in the background and build it anew later. It then
 * returns the same link, which must not be opened twice. Android returns it only if it was pressed again.
 */
let followed: string | null = null

/** Loads what the first screen needs: the language, the fonts, the session, and the link that started the app. */
async function start(): Promise<Start> {
  const [stored, link] = await Promise.all([storage.get('localize'), initialLink()])
  // At the first start after the installation, the app restarts in Arabic, for the right-to-left layout. Without storing
  // the language it would restart for ever, so on a phone whose storage is full it goes on.
  const restarts = !stored && (await storage.set('localize', 'ara'))
  const code = (stored ?? 'ara') as Language
  setLanguage(code)
  forceRightToLeft(readsRightToLeft(code))
  if (restarts) {
    restartApp({ link })
    return new Promise(() => {})
  }
  await Promise.all([loadFonts(), restoreSession()])
  if (!link || (phone.os === 'ios' && link === followed)) return {}
  followed = link
  const route = deliveryRoute(link, config.WEB_SITE)
  if (route) return { initialState: { routes: [route] } }
  openSharedOrder(link)
  return {}
}

/** Handles the back swipe. It closes a screen of the stack in front only, and never leaves the tab. */
function swipeBack() {
  let stack = root.getRootState()
  for (let inner = stack; inner; inner = inner.routes[inner.index]?.state as typeof stack) stack = inner
  const { gestureEnabled }: NativeStackNavigationOptions = root.getCurrentOptions() ?? {}
  if (stack && stack.index > 0 && gestureEnabled !== false) root.goBack()
}

/** A link that was pressed while the app was still starting. */
let early: string | undefined

/** Opens what a link leads to. An iPhone would keep the keyboard in front of it. */
function followLink(link: string) {
  early = root.isReady() ? undefined : link
  if (early) return
  Keyboard.dismiss()
  const route = deliveryRoute(link, config.WEB_SITE)
  if (route) root.navigate(route.name, route.params)
  else openSharedOrder(link)
}

/** The root of the app: store, navigation, messages, pushes and links. */
export const RootComponent = withUpdates(function RootComponent() {
  const [ready, setReady] = useState<Start>()

  useEffect(() => {
    void start().then(setReady, (mistake: unknown) => {
      // Opens the app even if something failed. The error still reaches the console.
      setReady({})
      throw mistake
    })
    void startAttribution()
    const stops = [
      onPresence((isHere) => {
        dispatch(appStateAction(isHere ? 'foreground' : 'background'))
        if (isHere) readMissed()
      }),
      // The live connection also tells when the phone is online again, but later, and guests have none.
      onOnline(readMissed),
      push.onMessage(({ title, body }) => {
        // A guest gets no pushes of his own: this one is for the former customer, whose push token is still valid.
        // A push that only carries data has nothing to show.
        if (signedInUser() && (title || body)) DropDownHolder.alert('success', title, body)
      }),
      onLink(followLink),
      onBackKey(() => {
        if (!root.canGoBack()) return false
        root.goBack()
        return true
      }),
      onEdgeSwipe(swipeBack),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [])

  const direction = isRightToLeft() ? 'rtl' : 'ltr'
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        {/* In the browser, `dir` decides on which sides `start` and `end` are. */}
        <View {...{ dir: direction }} style={{ flex: 1 }}>
          <View style={{ flex: 1 }}>
            <LayerHost>
              {ready && (
                <NavigationContainer
                  ref={root}
                  direction={direction}
                  documentTitle={{ enabled: false }}
                  initialState={ready.initialState}
                  onReady={() => {
                    offerNavigation(root)
                    if (early) followLink(early)
                  }}
                >
                  <App />
                </NavigationContainer>
              )}
            </LayerHost>
            <DoubleTapGuard />
          </View>
          <StatusBar barStyle="dark-content" />
          <DropDownAlert />
          <PhoneOverlay />
        </View>
      </SafeAreaProvider>
    </Provider>
  )
})
