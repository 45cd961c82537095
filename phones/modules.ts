import project from '../package.json'

type Done = (...answer: unknown[]) => void

/** What React Native asks the phone to move: a step for each frame. */
type Movement = { frames: number[]; toValue: number }

/** Stands for any function or class, and does nothing. */
function nothing(this: unknown) {
  return new.target ? silent() : Promise.resolve(null)
}

/** A part of the native side of which the app needs only what is `known`. All else does nothing. */
export const silent = (known: object = {}): object =>
  new Proxy(known, {
    // With a `then`, it would be taken for a promise.
    get: (_, name) => (name in known || name === 'then' ? Reflect.get(known, name) : nothing),
  })

const constants = (values: object) => silent({ getConstants: () => values })

/** Modules that a phone can lack. The app goes on without them. */
const missing = /^(NativePerformanceCxx|EXDevLauncher|ReactDevTools.*|ExpoGo|ExpoObserve)$/

type PhoneRecords = {
  stored: Map<string, unknown>
  /** What went wrong without an error of the app. */
  faults: string[]
  /** What the app let an iPhone's screen reader speak. */
  spoken: string[]
}

/**
 * The native modules of a pretended phone. Its customer answers all questions at once: he presses OK in alerts, and grants
 * no permission.
 */
export function startModules({ stored, faults, spoken }: PhoneRecords) {
  /** Asks questions of one kind. Phones lose one that comes while another is open. */
  const questions = () => {
    let isOpen = false
    return (question: string, done: Done, ...answer: unknown[]) => {
      if (isOpen) return void faults.push(`The phone has lost this question: ${question}`)
      isOpen = true
      setTimeout(() => {
        isOpen = false
        done(...answer)
      }, 100)
    }
  }
  const [showAlert, askPermission] = [questions(), questions()]

  const [major, minor, patch] = project.dependencies['react-native'].split('.').map(Number)
  const size = { width: 390, height: 844, scale: 3, fontScale: 1 }
  const known: Record<string, object> = {
    PlatformConstants: constants({ reactNativeVersion: { major, minor, patch }, Version: 35 }),
    DeviceInfo: constants({ Dimensions: { window: size, screen: size } }),
    AccessibilityManager: silent({
      announceForAccessibilityWithOptions: (text: string) => void spoken.push(text),
    }),
    SettingsManager: constants({ settings: {} }),
    SourceCode: constants({ scriptURL: 'http://localhost:8081/' }),
    NativeMicrotasksCxx: { queueMicrotask },
    NativeAnimatedModule: silent({
      startAnimatingNode(_id: number, _node: number, { frames, toValue }: Movement, done: Done) {
        setTimeout(() => done({ finished: true, value: toValue }), frames.length * 16)
      },
    }),
    RNCNetInfo: silent({ getCurrentState: async () => ({ isConnected: true, isInternetReachable: true }) }),
    PlatformLocalStorage: silent({
      multiGet(keys: string[], done: Done) {
        const found = keys.map((key) => [key, stored.get(key)])
        done(null, found)
      },
      multiSet(pairs: [string, string][], done: Done) {
        for (const [key, value] of pairs) stored.set(key, value)
        done()
      },
    }),
    PermissionsAndroid: silent({
      requestMultiplePermissions: (names: string[]) => new Promise((done) => askPermission(`${names}`, done, {})),
    }),
    DialogManagerAndroid: silent({
      getConstants: () => ({ buttonClicked: 'clicked', buttonPositive: 1 }),
      showAlert: ({ title }: { title: string }, _: Done, done: Done) => showAlert(title, done, 'clicked', 1),
    }),
    AlertManager: silent({
      alertWithArgs: ({ title }: { title: string }, done: Done) => showAlert(title, done, 0),
    }),
  }
  return new Proxy(known, {
    get: (_, name: string) => (missing.test(name) ? undefined : (known[name] ?? silent())),
  })
}
