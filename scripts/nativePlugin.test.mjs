import { copyFileSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { expect, it, onTestFinished, vi } from 'vitest'
import appConfig from '../app.config.js'
import withNativeNeeds from './nativePlugin.mjs'

const chat = 'react-native-zohosalesiq-mobilisten'

const read = (file) => JSON.parse(readFileSync(file, 'utf8'))

function newFolder() {
  const folder = mkdtempSync(join(tmpdir(), 'native-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  return folder
}

it('a fresh clone asks for no right that an iPhone grants only to the owner of an account', () => {
  expect([appConfig.ios.entitlements, appConfig.ios.associatedDomains]).toEqual([{}, undefined])
})

it('Android hands the app the links that it can show, and no other page of the web site', async () => {
  vi.stubEnv('EXPO_PUBLIC_WEB_SITE', 'https://tovrak.example/')
  vi.resetModules()
  const { default: config } = await import('../app.config.js')
  const patterns = config.android.intentFilters.flatMap(({ data }) =>
    // Android does not look back: `.*` ends at the first character that may follow it.
    data.map(({ pathPattern }) => new RegExp(`^${pathPattern.replace(/\.\*(.)/g, '[^$1]*$1')}$`)),
  )
  const isTaken = (path) => patterns.some((pattern) => pattern.test(path))
  const taken = ['/driverTrip.php', '/qa/new/driverTrip.php', '/sharedOrder/A1B2', '/order/sharedOrder/A1B2']
  expect(taken.filter((path) => !isTaken(path))).toEqual([])
  expect(['/', '/terms', '/en/terms/driver', '/qa/driverTrip.php/terms'].filter(isTaken)).toEqual([])
})

it('an Android phone gives nothing of the app to a backup or to the next phone', async () => {
  const folder = newFolder()
  const { mods } = withNativeNeeds({ name: 'Tovrak', slug: 'tovrak' }, {})
  const activity = { $: { 'android:name': '.MainActivity', 'android:configChanges': 'orientation' } }
  const application = { $: { 'android:name': '.MainApplication' }, activity: [activity] }
  const modRequest = { nextMod: (mod) => mod }
  await mods.android.manifest({ modRequest, modResults: { manifest: { application: [application] } } })
  await mods.android.dangerous({ modRequest: { ...modRequest, platformProjectRoot: folder } })
  expect(application.$).toMatchObject({ 'android:dataExtractionRules': '@xml/data_extraction_rules' })
  const rules = readFileSync(`${folder}/app/src/main/res/xml/data_extraction_rules.xml`, 'utf8')
  for (const way of ['cloud-backup', 'device-transfer']) {
    const [, excluded = ''] = new RegExp(`<${way}>(.*)</${way}>`, 's').exec(rules) ?? []
    for (const place of ['root', 'file', 'database', 'sharedpref', 'external'])
      expect(excluded).toContain(`<exclude domain="${place}" path="."/>`)
  }
})

it('the build of Android Studio, which reads no settings, has the support chat where `.env` names its repository', async () => {
  const folder = newFolder()
  copyFileSync('react-native.config.js', `${folder}/config.mjs`)
  writeFileSync(`${folder}/.env`, 'ZOHO_REPOSITORY=https://localhost')
  const { default: config } = await import(pathToFileURL(`${folder}/config.mjs`).href)
  expect(config.dependencies).toEqual({ [chat]: { platforms: {} } })
})

it('Android compiles the Expo libraries with our patches, and does not take them as their makers have compiled them', () => {
  const patched = readdirSync('patches').map((name) => name.replace(/\+[^+]+$/, '').replace('+', '/'))
  const settings = patched.map((name) => `node_modules/${name}/expo-module.config.json`)
  const compiled = patched.filter((_, at) => existsSync(settings[at]) && read(settings[at]).android?.publication)
  expect(read('package.json').expo.autolinking.android.buildFromSource).toEqual(compiled)
})

it('React Native takes the support chat of Android, and finds what the app calls of it', () => {
  const folder = `node_modules/${chat}/android/src/main/java/com/zohosalesiq/reactlibrary`
  const code = readFileSync(`${folder}/RNZohoSalesIQ.java`, 'utf8').replace(/^\s*\/\/.*\n/gm, '')
  const methods = [...code.matchAll(/@ReactMethod\s+([\w ]+) (\w+)\((.*?)\)/gs)].map(([, kind, name, parameters]) => {
    return { kind, name, types: parameters.match(/\w+(?= \w+\s*(,|$))/g) ?? [] }
  })
  // One parameter of another type, and React Native refuses the whole module.
  const interop = 'com/facebook/react/internal/turbomodule/core/TurboModuleInteropUtils.kt'
  const source = readFileSync(`node_modules/react-native/ReactAndroid/src/main/java/${interop}`, 'utf8')
  const known = ['Integer', ...source.match(/(?<=paramClass == )\w+(?=::class)/g)].map((type) => type.toLowerCase())
  expect(methods.flatMap(({ types }) => types).filter((type) => !known.includes(type.toLowerCase()))).toEqual([])
  const called = readFileSync('src/platform/chat.ts', 'utf8').match(/(?<=ZohoSalesIQ\.)\w+/g)
  const found = methods.filter(({ kind }) => !/\bstatic\b/.test(kind)).map(({ name }) => name)
  expect(called.filter((name) => !found.includes(name))).toEqual([])
})
