import { readFileSync } from 'node:fs'
import codePush, { type RemotePackage } from '@revopush/react-native-code-push'
import { getAdvertisingId, getTrackingPermissionsAsync } from 'expo-tracking-transparency'
import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the modules for the browser.
import { identifyUser } from '#/platform/analytics.ts'
import { applePay } from '#/platform/applePay.ts'
import { chat } from '#/platform/chat.ts'
import { dialog } from '#/platform/dialog.ts'
import { filePart } from '#/platform/filePart.ts'
import { mayStoreFiles } from '#/platform/files.ts'
import { googleSignIn } from '#/platform/googleSignIn.ts'
import { initialLink } from '#/platform/links.ts'
import { isOnline, untilOnline } from '#/platform/network.ts'
import { askAndroid } from '#/platform/permissions'
import { phone } from '#/platform/phone'
import { pickPicture } from '#/platform/pictures.ts'
import { push } from '#/platform/push.ts'
import { storage } from '#/platform/storage.ts'
import { isTracked } from '#/platform/tracking.ts'
import { findUpdate } from '#/platform/updates.ts'

vi.mock('#/core/config', () => ({
  config: { CODE_PUSH_PUBLIC_KEY: 'key', APPLE_PAY_ID: 'merchant.1', ORDERS_APPLE_PAY_ID: 'merchant.2' },
}))
vi.mock('@revopush/react-native-code-push', () => ({
  default: { checkForUpdate: vi.fn(), InstallMode: { IMMEDIATE: 0 } },
}))
const app = vi.hoisted(() => ({
  state: 'active',
  handlers: [] as ((state: string) => void)[],
  become(state: string) {
    app.state = state
    for (const handler of app.handlers) handler(state)
  },
  leave: () => app.become('background'),
  comeBack: () => app.become('active'),
}))
vi.mock('#/platform/app', () => ({
  appState: () => app.state,
  onAppState: (handler: () => void) => app.handlers.push(handler),
}))
vi.mock('expo-tracking-transparency', () => ({ getAdvertisingId: vi.fn(), getTrackingPermissionsAsync: vi.fn() }))

const known = vi.hoisted(() => {
  // This library is loaded by `require`, which `vi.mock` does not replace.
  const require = process.getBuiltinModule('module').createRequire(import.meta.url)
  require.cache[require.resolve('react-native-kochava-tracker')] = { exports: {}, loaded: true } as NodeJS.Module
  return { as: null as string | null }
})
vi.mock('#/platform/tracking', () => import('#/platform/tracking.ts'))
vi.mock('react-native-appsflyer', () => ({ default: {} }))
vi.mock('react-native-fbsdk-next', () => ({}))
vi.mock('@react-native-firebase/analytics', () => ({
  getAnalytics() {},
  setUserId: (_: unknown, id: string | null) => Object.assign(known, { as: id }),
}))

const picture = vi.hoisted(() => ({ photo: {}, resize: vi.fn() }))
vi.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: async () => ({ assets: [picture.photo] }),
  UIImagePickerPreferredAssetRepresentationMode: {},
}))
vi.mock('expo-image-manipulator', () => ({
  ImageManipulator: {
    manipulate: () => ({
      resize: picture.resize,
      renderAsync: async () => ({ saveAsync: async () => ({ uri: 'changed.jpg' }) }),
    }),
  },
  SaveFormat: {},
}))

const google = vi.hoisted(() => ({
  configure() {},
  async hasPlayServices() {},
  signIn: async () => ({ type: 'success', data: { user: { name: 'Reem', email: 'reem@example.sa' } } }),
  revokeAccess: vi.fn(async () => Promise.reject(new Error('no connection'))),
  signOut: vi.fn(async () => null),
}))
vi.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: google,
  statusCodes: {},
  isErrorWithCode: () => false,
}))

const tokens = vi.hoisted(() => ({ phones: 'of the former customer' as string | null }))
vi.mock('@react-native-firebase/app', () => ({ getApps: () => ['tovrak'] }))
vi.mock('@react-native-firebase/messaging', () => ({
  AuthorizationStatus: {},
  getMessaging() {},
  deleteToken: async () => Object.assign(tokens, { phones: null }),
  getToken: async () => tokens.phones ?? 'new',
}))

const line = vi.hoisted(() => ({ atStart: {}, later: {}, stopListening: vi.fn() }))
vi.mock('@react-native-community/netinfo', () => ({
  fetch: async () => line.atStart,
  refresh: async () => line.later,
  // The library calls a new listener at once, before it returns.
  addEventListener(tell: (state: object) => void) {
    tell({ isConnected: true })
    return line.stopListening
  },
}))

const question = vi.hoisted(() => ({ isOpen: false, answer: 'granted' }))
/** As on Android, where a question is lost that comes while another one is open. */
const askFor = vi.hoisted(() =>
  vi.fn(async (permissions: string[]) => {
    if (question.isOpen) return new Promise(() => {})
    question.isOpen = true
    await new Promise((resolve) => setTimeout(resolve))
    question.isOpen = false
    return Object.fromEntries(permissions.map((permission) => [permission, question.answer]))
  }),
)
/** Android shows one alert, the newest. In the background no phone shows any. */
const alert = vi.hoisted(() => {
  const open = { title: '', press() {} }
  const show = (title: string, _message: string, [button]: { onPress: () => void }[]) =>
    app.state === 'active' && Object.assign(open, { title, press: button?.onPress })
  return { open, show: vi.fn(show) }
})
const phoneStorage = vi.hoisted(() => ({ isFull: false, pictures: 0, texts: new Map<string, string>() }))
vi.mock('expo-image', () => ({
  Image: {
    async clearDiskCache() {
      if (phoneStorage.pictures > 0) Object.assign(phoneStorage, { isFull: false, pictures: 0 })
    },
  },
}))
vi.mock('#/platform/storage', () => import('#/platform/storage.ts'))
vi.mock('@react-native-async-storage/async-storage', () => {
  const change = async (run: () => unknown) => {
    if (phoneStorage.isFull) throw new Error('no space left on device')
    run()
  }
  return {
    default: {
      // The library takes an empty text for none.
      getItem: async (key: string) => phoneStorage.texts.get(key) || null,
      setItem: (key: string, value: string) => change(() => phoneStorage.texts.set(key, value)),
      multiRemove: (keys: string[]) => change(() => keys.forEach((key) => void phoneStorage.texts.delete(key))),
    },
  }
})

const nativeModules = vi.hoisted(() => ({}))
vi.mock('react-native', () => ({
  Alert: { alert: alert.show },
  // This does not change while the app's process lives.
  Linking: { getInitialURL: async () => 'https://tovrak.example/driverTrip.php' },
  PermissionsAndroid: { check: async () => false, requestMultiple: askFor },
  NativeModules: nativeModules,
}))
vi.mock('react-native-zohosalesiq-mobilisten', () => ({
  ZohoSalesIQ: { initWithCallback: (_app: string, _access: string, done: (isReady: boolean) => void) => done(true) },
}))

/** Files of the phone by their addresses. Those of other apps can only be copied. */
const files = vi.hoisted(() => new Map([['content://cloud/bill.pdf', 'a bill']]))
vi.mock('react-native-blob-util', () => ({
  default: {
    fs: {
      dirs: { CacheDir: '/cache' },
      async cp(from: string, to: string) {
        const file = files.get(from)
        if (!file) throw new Error('no such file')
        files.set(`file://${to}`, file)
      },
      unlink: async (path: string) => files.delete(`file://${path}`),
    },
  },
}))
vi.mock('expo-file-system', () => ({
  File: class {
    constructor(readonly uri: string) {}
    bytes = async () => this.uri.startsWith('file:') && files.get(this.uri)
  },
}))

const canPay = vi.hoisted(() => vi.fn(async (_methodData: string) => true))
vi.mock('@rnw-community/react-native-payments', () => ({
  PaymentMethodNameEnum: {},
  PaymentRequest: class {
    serializedMethodData = '{}'
    canMakePayment = () => canPay(this.serializedMethodData)
    show = async () => ({ details: { applePayToken: { paymentData: 'token' } } })
    // As on an iPhone whose customer has left the sheet: there is nothing left to close, and no answer comes.
    abort = () => new Promise(() => {})
  },
}))

const hash = 'a1'.repeat(32)

it.each([
  ['a signed package for an iPhone', { packageHash: hash }, { bundlePath: 'CodePush/main.jsbundle' }, 1],
  ['a signed package for Android', { packageHash: hash }, { bundlePath: '/CodePush/index.android.bundle' }, 1],
  ['a plain file of scripts', { packageHash: hash }, {}, 0],
  ['scripts that the signature leaves out', { packageHash: hash }, { bundlePath: '__MACOSX/main.jsbundle' }, 0],
  ['the same, deeper down', { packageHash: hash }, { bundlePath: 'CodePush/.DS_Store/main.jsbundle' }, 0],
  [
    'what would lie in the folder of another',
    { packageHash: `./${hash}` },
    { bundlePath: 'CodePush/main.jsbundle' },
    0,
  ],
  ['what has failed before', { packageHash: hash, failedInstall: true }, { bundlePath: 'CodePush/main.jsbundle' }, 0],
])('installs only signed packages: %s', async (_, found, loaded, times) => {
  const install = vi.fn()
  const download = async () => ({ ...loaded, install })
  vi.mocked(codePush.checkForUpdate).mockResolvedValue({ ...found, download } as unknown as RemotePackage)
  const update = await findUpdate('staging')
  const restart = await update?.download(() => {}).catch(() => undefined)
  await restart?.()
  expect(install).toHaveBeenCalledTimes(times)
})

it('does not open the link again that had started the app before an update', async () => {
  const download = async () => ({ bundlePath: 'CodePush/main.jsbundle', install: async () => {} })
  vi.mocked(codePush.checkForUpdate).mockResolvedValue({ packageHash: hash, download } as unknown as RemotePackage)
  const restart = await (await findUpdate('staging'))?.download(() => {})
  await restart?.()
  expect(await initialLink()).toBeNull()
})

it('goes on if the phone can store nothing more', async () => {
  phoneStorage.isFull = true
  expect(await storage.set('localize', 'en')).toBe(false)
  expect(await storage.remove(['userID'])).toBe(false)
  phoneStorage.pictures = 9
  expect(await storage.remove(['userID'])).toBe(true)
})

it.each([
  ['android', 'e9228286-4c4e-4789-9d95-15827dcb291b', true, true],
  ['android', null, true, false],
  ['ios', null, true, true],
  ['ios', null, false, false],
] as const)('takes a missing advertising id of an %s phone (%s, %s) as: %s', async (os, id, granted, isAgreed) => {
  app.leave()
  phone.os = os
  vi.mocked(getAdvertisingId).mockReturnValue(id)
  vi.mocked(getTrackingPermissionsAsync).mockResolvedValue({ granted } as never)
  expect(await isTracked()).toBe(isAgreed)
})

it('names nobody any more who has refused in the settings of his phone meanwhile', async () => {
  phone.os = 'android'
  vi.mocked(getAdvertisingId).mockReturnValue('e9228286')
  app.leave()
  identifyUser('USR1001')
  await vi.waitFor(() => expect(known.as).toBe('USR1001'))
  app.leave()
  vi.mocked(getAdvertisingId).mockReturnValue(null)
  app.comeBack()
  await vi.waitFor(() => expect(known.as).toBeNull())
})

it.each([
  ['android', 28, false],
  ['android', 29, true],
  ['ios', 0, true],
] as const)('stores files without asking (%s, %i): %s', async (os, apiLevel, isFree) => {
  Object.assign(phone, { os, apiLevel })
  question.answer = 'denied'
  askFor.mockClear()
  expect(await mayStoreFiles()).toBe(isFree)
  expect(askFor).toHaveBeenCalledTimes(isFree ? 0 : 1)
})

it.each([
  ['android', 5],
  ['ios', 4],
] as const)('shows every alert on an %s phone, also one that came in the background', (os, times) => {
  phone.os = os
  alert.show.mockClear()
  const pressed: string[] = []
  const ask = (title: string) => dialog(title, '', [{ text: 'OK', onPress: () => pressed.push(title) }])
  ask('first')
  ask('second')
  app.leave()
  app.comeBack()
  expect(alert.open.title).toBe('first')
  alert.open.press()
  expect(alert.open.title).toBe('second')
  alert.open.press()
  app.leave()
  ask('third')
  app.comeBack()
  expect(alert.open.title).toBe('third')
  alert.open.press()
  alert.open.press()
  expect(pressed).toEqual(['first', 'second', 'third'])
  expect(alert.show).toHaveBeenCalledTimes(times)
})

it('asks for one permission after the other, and for each once', async () => {
  Object.assign(phone, { os: 'android', apiLevel: 34 })
  question.answer = 'granted'
  askFor.mockClear()
  const position = () => askAndroid('android.permission.ACCESS_FINE_LOCATION')
  expect(await Promise.all([position(), push.askPermission(), position()])).toEqual([true, undefined, true])
  expect(askFor.mock.calls.flat(2)).toEqual([
    'android.permission.ACCESS_FINE_LOCATION',
    'android.permission.POST_NOTIFICATIONS',
  ])
})

it('gives the next customer a push token of his own', async () => {
  expect(await push.endToken()).toBe(true)
  expect(await push.token()).toBe('new')
})

const none = { type: 'none', isConnected: false }
const unknown = { type: 'unknown', isConnected: false }

it.each([
  ['a connection', { type: 'wifi', isConnected: true }, none, true],
  ['no connection', none, none, false],
  ['a connection, which Android does not know at first', unknown, { type: 'wifi', isConnected: true }, true],
  ['no connection, which Android does not know at first', unknown, none, false],
  ['a connection of an unusual kind', unknown, unknown, true],
])('knows at the start that there is %s', async (_, atStart, later, isThere) => {
  Object.assign(line, { atStart, later })
  expect(await isOnline()).toBe(isThere)
})

it('listens no longer once there is a connection', async () => {
  line.atStart = none
  await untilOnline()
  expect(line.stopListening).toHaveBeenCalledOnce()
})

it('lets go of a Google account as soon as it is known, whatever becomes of the registration', async () => {
  expect(await googleSignIn.signIn()).toMatchObject({ status: 'signedIn', account: { name: 'Reem' } })
  await vi.waitFor(() => expect(google.signOut).toHaveBeenCalledOnce())
  expect(google.revokeAccess).toHaveBeenCalledOnce()
})

it('switches the support chat off in an app that was built without its native code', async () => {
  const keys = { appKey: 'app', accessKey: 'access' }
  expect(await chat.start(keys)).toBe(false)
  Object.assign(nativeModules, { RNZohoSalesIQ: {} })
  expect(await chat.start(keys)).toBe(true)
})

it.each([
  ['a PNG picture as it is', 'plan.png', 'image/png', undefined, { uri: 'plan.png', type: 'image/png' }],
  [
    'a photo that only some phones can show as JPEG',
    'photo.heic',
    'image/heic',
    undefined,
    { uri: 'changed.jpg', name: 'photo.jpg', type: 'image/jpeg' },
  ],
  [
    'what was cut out of a picture no larger than it is needed',
    'face.png',
    'image/png',
    440,
    { uri: 'changed.jpg', name: 'face.jpg', type: 'image/jpeg' },
  ],
])('sends %s', async (_, uri, mimeType, crop, sent) => {
  picture.photo = { uri, fileName: uri, mimeType }
  picture.resize.mockClear()
  expect(await pickPicture('gallery', { crop })).toMatchObject(sent)
  expect(picture.resize.mock.calls).toEqual(crop ? [[{ width: crop, height: crop }]] : [])
})

it('reads a file of another app by a copy, and deletes it', async () => {
  const read = async (uri: string) =>
    ((await filePart({ uri, type: 'application/pdf' })) as unknown as { bytes(): Promise<string> }).bytes()
  expect(await read('content://cloud/bill.pdf')).toBe('a bill')
  await expect(read('content://cloud/lost.pdf')).rejects.toThrow('no such file')
  expect([...files.keys()]).toEqual(['content://cloud/bill.pdf'])
})

it('names all networks of Apple Pay, each as the native side knows it', async () => {
  phone.os = 'ios'
  expect(await applePay.isAvailable()).toBe(true)
  const native = readFileSync('node_modules/@rnw-community/react-native-payments/ios/Payments.mm', 'utf8')
  const { supportedNetworks } = JSON.parse(canPay.mock.calls[0]?.[0] ?? '')
  expect(supportedNetworks).toHaveLength(14)
  expect(supportedNetworks.filter((name: string) => !native.includes(`@"${name}":`))).toEqual([])
})

it('does not wait for Apple’s sheet to close without a result', async () => {
  const payment = await applePay.pay({ merchantId: 'merchant.1', label: 'Tovrak', amount: '100' })
  expect(payment?.token).toBe('token')
  await payment?.complete(undefined)
})
