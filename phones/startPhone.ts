import { readdirSync, readFileSync } from 'node:fs'
import { createContext, runInContext } from 'node:vm'
import { onTestFinished, vi } from 'vitest'
import { startServices } from '../services/server'
import { silent, startModules } from './modules'
import { startScreen } from './screen'

/**
 * Starts the app on a pretended phone, where the owner of a company is signed in. It is the bundle of a real phone, with
 * React Native's own components; in the browser of the journeys, others take their place. Only the native side is
 * pretended: `screen.ts` keeps the views, `modules.ts` answers what the app asks of the phone, and requests go to local
 * services. The phone's clock moves only while a test waits for `rest`.
 */
export async function startPhone(os: 'android' | 'ios', bundles: string) {
  // Not `setImmediate`: newer versions of Node.js need it to send a request, and would wait more than a minute.
  vi.useFakeTimers({
    now: new Date('2026-12-22T09:41:00+03:00'),
    toFake: ['Date', 'performance', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  })
  const services = await startServices({ now: () => new Date() })
  onTestFinished(services.close)
  const { userID, mobileNumber, token: userToken } = services.books.userOf('0500000003') ?? {}
  const stored = new Map(Object.entries({ localize: 'en', userID, mobileNumber, userToken }))

  /** Errors that the app has logged, React's warnings among them, and questions that the phone has lost. */
  const faults: string[] = []
  const spoken: string[] = []
  const modules = startModules({ stored, faults, spoken })
  const { uiManager, ...screen } = startScreen()
  const app = createContext({
    // What the phone's script engine offers.
    HermesInternal: { hasPromise: () => true },
    TextEncoder,
    Date,
    performance,
    setTimeout,
    clearTimeout,
    setInterval,
    clearInterval,
    requestAnimationFrame: (draw: (time: number) => void) => setTimeout(() => draw(performance.now()), 16),
    cancelAnimationFrame: clearTimeout,
    nativeLoggingHook: (text: string, level: number) => level > 2 && faults.push(text),

    // Where React Native looks for its native side. It still asks in its former way for two views of the map.
    RN$Bridgeless: true,
    RN$registerCallableModule() {},
    RN$LegacyInterop_UIManager_getConstants: () => ({ AIRMapPolyline: {}, AIRMapCallout: {} }),
    __nativeComponentRegistry__hasComponent: () => true,
    __turboModuleProxy: (name: string) => modules[name],
    nativeModuleProxy: modules,
    nativeFabricUIManager: silent(uiManager),

    // Where Expo looks for it.
    expo: silent({
      modules,
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
      __expo_app_identifier__: '',
    }),
  })
  const folder = `${bundles}/_expo/static/js/${os}`
  runInContext(readFileSync(`${folder}/${readdirSync(folder)[0]}`, 'utf8'), app, { filename: `${os}.js` })

  const requests = new Set<Promise<Response>>()
  app.fetch = (url: string, request: RequestInit) => {
    // React Native has signals of its own, which Node.js refuses.
    const answer = fetch(url.replace('http://localhost:4000', services.url), { ...request, signal: undefined })
      // So that the whole answer is there, not only its beginning.
      .then(async (response) => new Response(await response.arrayBuffer(), response))
      .finally(() => requests.delete(answer))
    requests.add(answer)
    return answer
  }

  /** Lets the app receive all answers and draw them. Half a second passes on the phone. */
  async function rest() {
    do {
      await Promise.allSettled(requests)
      await vi.advanceTimersByTimeAsync(500)
    } while (requests.size > 0)
  }

  /** Returns a module of the app by its path. */
  function load(path: string) {
    const all: Map<number, { verboseName: string }> = app.__r.getModules()
    return app.__r([...all].find(([, { verboseName }]) => verboseName === path)?.[0])
  }

  app.RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true })
  await rest()
  return { ...screen, services, faults, spoken, rest, load }
}
