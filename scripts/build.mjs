import { cpSync, mkdirSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { join, relative, resolve } from 'node:path'
import { browserSettings, buildApp, expo, install, phones, readSettings, stop } from './project.mjs'

/** Builds the bundles of all three platforms, then writes the native projects to check their configuration. */
await install()
const settings = readSettings()

console.log('Building the bundles for phones …')
if ((await expo(['export', ...phones, '--output-dir', 'build/phones'], settings)) !== 0) stop('The bundles failed.')
const web = await buildApp(browserSettings())

/** The least that Expo accepts as the project files of the push service. */
const pushFiles = { 'google-services.json': '{}', 'GoogleService-Info.plist': '<plist><dict/></plist>' }

/** Switches on all outside services, whose parts of the native projects are left out otherwise. */
const everyService = {
  GOOGLE_SERVICES_ANDROID: 'google-services.json',
  GOOGLE_SERVICES_IOS: 'GoogleService-Info.plist',
  ZOHO_REPOSITORY: 'https://localhost',
  EXPO_PUBLIC_WEB_SITE: 'https://localhost/',
  EXPO_PUBLIC_APPLE_PAY_ID: 'merchant.payments',
  EXPO_PUBLIC_ORDERS_APPLE_PAY_ID: 'merchant.orders',
  EXPO_PUBLIC_CODE_PUSH_KEY_ANDROID: 'key',
  EXPO_PUBLIC_CODE_PUSH_KEY_IOS: 'key',
  EXPO_PUBLIC_CODE_PUSH_PUBLIC_KEY: 'key',
  EXPO_PUBLIC_FACEBOOK_APP_ID: '1',
  EXPO_PUBLIC_APPS_FLYER_KEY: 'key',
  EXPO_PUBLIC_GM_KEY: 'key',
  GOOGLE_SIGN_IN_URL_SCHEME: 'com.googleusercontent.apps.1',
}

/** A plugin that finds no place for its code in a native project only says so, behind this mark, and leaves it out. */
const warning = /» (android|ios): /

// In a temporary copy, because `expo prebuild` rewrites package.json. The copy cannot be built, so it is deleted.
console.log('Writing the native projects, as a proof of their configuration …')
const native = 'build/native'
// These paths may be relative to this folder.
for (const file of ['GOOGLE_SERVICES_ANDROID', 'GOOGLE_SERVICES_IOS'])
  if (process.env[file]) process.env[file] = resolve(process.env[file])
for (const services of [{}, everyService]) {
  rmSync(native, { recursive: true, force: true })
  mkdirSync(native, { recursive: true })
  for (const part of ['app.config.js', 'index.ts', 'package.json', 'scripts', 'src/assets']) {
    cpSync(part, `${native}/${part}`, { recursive: true })
  }
  for (const [name, contents] of Object.entries(pushFiles)) writeFileSync(`${native}/${name}`, contents)
  symlinkSync(resolve('node_modules'), `${native}/node_modules`, 'junction')
  const options = { cwd: native, fault: warning }
  const write = (...more) => expo(['prebuild', '--no-install', ...more], { ...services, ...settings }, options)
  const isSound = (await write()) === 0
  const first = isSound && contents()
  // This writes the projects over those that are there, for an owner who has changed them by hand.
  const isSame = isSound && (await write('--no-clean')) === 0 && contents() === first
  rmSync(native, { recursive: true })
  if (!isSound) stop('The native projects failed.')
  if (!isSame) stop('The native projects change when they are written a second time.')
}

/** The text of all files of the native projects. */
function contents() {
  const files = ['android', 'ios'].flatMap((platform) =>
    readdirSync(join(native, platform), { recursive: true, withFileTypes: true }),
  )
  const names = files.filter((entry) => entry.isFile()).map((entry) => join(entry.parentPath, entry.name))
  return names
    .sort()
    .map((name) => name + readFileSync(name, 'latin1'))
    .join()
}

console.log(`Done: build/phones, ${relative('.', web)}. The configuration of the native projects holds.`)
console.log('To put the app on a phone: npx expo run:android, or npx expo run:ios')
