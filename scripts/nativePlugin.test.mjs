import { execFileSync } from 'node:child_process'
import {
  copyFileSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { expect, it, onTestFinished, vi } from 'vitest'
import appConfig from '../app.config.js'
import withNativeNeeds from './nativePlugin.mjs'
import withSignedUpdates from './updatesPlugin.mjs'

const app = { name: 'Tovrak', slug: 'tovrak' }
const chat = 'react-native-zohosalesiq-mobilisten'
const updates = '@revopush/react-native-code-push'

function newFolder() {
  const folder = mkdtempSync(join(tmpdir(), 'native-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  return folder
}

/** Writes the files that the plugins add to the native project of this folder. */
const writeNativeFiles = ({ mods }, projectRoot, platform = 'android') =>
  mods[platform].dangerous({
    modRequest: { projectRoot, platformProjectRoot: `${projectRoot}/${platform}`, nextMod: (config) => config },
  })

/** A folder whose packages are those of this project. */
function newProject() {
  const folder = newFolder()
  for (const file of ['package.json', 'react-native.config.js']) copyFileSync(file, `${folder}/${file}`)
  symlinkSync(resolve('node_modules'), `${folder}/node_modules`, 'junction')
  return folder
}

/** What a native project builds: React Native's libraries and Expo's, from the commands by which the build finds them. */
async function linkedLibraries(platform) {
  const folder = newProject()
  const config = withNativeNeeds({ ...app }, { chatRepository: 'https://localhost' })
  await writeNativeFiles(withSignedUpdates(config, { publicKey: 'key' }), folder, platform)
  const find = (command) => {
    const args = ['expo-modules-autolinking', command, '--json', '--platform', platform]
    const found = execFileSync(process.execPath, ['--eval', 'require("expo/bin/autolinking")', ...args], {
      cwd: folder,
      env: { ...process.env, ZOHO_REPOSITORY: 'https://localhost' },
      encoding: 'utf8',
    })
    return JSON.parse(found)
  }
  return { libraries: Object.values(find('react-native-config').dependencies), modules: find('resolve').modules }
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
  const folder = newProject()
  const config = withNativeNeeds({ ...app }, {})
  const activity = { $: { 'android:name': '.MainActivity', 'android:configChanges': 'orientation' } }
  const application = { $: { 'android:name': '.MainApplication' }, activity: [activity] }
  const modRequest = { nextMod: (mod) => mod }
  await config.mods.android.manifest({ modRequest, modResults: { manifest: { application: [application] } } })
  await writeNativeFiles(config, folder)
  expect(application.$).toMatchObject({ 'android:dataExtractionRules': '@xml/data_extraction_rules' })
  const rules = readFileSync(`${folder}/android/app/src/main/res/xml/data_extraction_rules.xml`, 'utf8')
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

it('the native projects build the mended copies of the libraries', async () => {
  const isCopy = (folder) => folder.includes('libraries')
  const android = await linkedLibraries('android')
  const copies = android.libraries.filter(({ root }) => isCopy(root)).map(({ name }) => name)
  expect(copies).toEqual([updates, 'react-native-maps', chat])
  // Of Expo's libraries, Android takes those that are already compiled, unless they name no such publication.
  const built = android.modules.flatMap(({ projects = [] }) => projects).filter(({ publication }) => !publication)
  expect(built.filter(({ sourceDir }) => isCopy(sourceDir)).map(({ name }) => name)).toEqual(['expo-image-picker'])
  const ios = await linkedLibraries('ios')
  expect(ios.libraries.filter(({ root }) => isCopy(root)).map(({ name }) => name)).toEqual([
    updates,
    'react-native-maps',
  ])
})

it('Android links no library with a method that React Native refuses, for it refuses the whole module then', async () => {
  const { libraries } = await linkedLibraries('android')
  const exported = libraries.flatMap(({ platforms }) => exportedMethods(platforms.android.sourceDir))
  expect(exported.length).toBeGreaterThan(300)
  expect(exported.filter(({ isStatic, types }) => isStatic || !types.every(isKnown))).toEqual([])
})

it('says so when a library has changed that is built from a mended copy', async () => {
  const folder = newFolder()
  mkdirSync(`${folder}/node_modules/${chat}/android`, { recursive: true })
  writeFileSync(`${folder}/node_modules/${chat}/package.json`, '{}')
  writeFileSync(`${folder}/node_modules/${chat}/android/build.gradle`, "apply plugin: 'com.android.library'")
  const config = withNativeNeeds({ ...app }, { chatRepository: 'https://localhost' })
  await expect(writeNativeFiles(config, folder)).rejects.toThrow(`${chat}/android/build.gradle has changed`)
})

/** The types of parameters that React Native passes on, by its own source, and Java's second name for one of them. */
const interop = 'com/facebook/react/internal/turbomodule/core/TurboModuleInteropUtils.kt'
const passedOn = readFileSync(`node_modules/react-native/ReactAndroid/src/main/java/${interop}`, 'utf8')
const knownTypes = ['Integer', ...passedOn.match(/(?<=paramClass == )\w+(?=::class)/g)].map((type) =>
  type.toLowerCase(),
)
const isKnown = (type) => knownTypes.includes(type.toLowerCase())

/** The methods that a library exports to JavaScript, from its sources in Java and Kotlin. */
function exportedMethods(folder) {
  const files = readdirSync(folder, { recursive: true }).filter((name) => /\.(java|kt)$/.test(name))
  return files.flatMap((file) => {
    const code = readFileSync(`${folder}/${file}`, 'utf8')
      .replace(/\/\*.*?\*\/|^\s*\/\/.*?$/gms, '')
      .replace(/@(?!ReactMethod\b)\w+(\([^)]*\))?|(?<=@ReactMethod)\([^)]*\)/g, '')
    return [...code.matchAll(/@ReactMethod\b([^({]*?)(\w+)\s*\(([^)]*)\)/g)].map(([, modifiers, name, parameters]) => ({
      file,
      name,
      isStatic: /\bstatic\b/.test(modifiers),
      types: parameters
        .split(',')
        .filter((one) => one.trim())
        .map(typeOf),
    }))
  })
}

/** Kotlin writes `name: Type?`, Java `final Type name`; either may name the package too. */
const typeOf = (parameter) =>
  (parameter.split(':')[1]?.replace('?', '') ?? parameter.trim().split(/\s+/).at(-2)).trim().split('.').at(-1)
