import { spawn } from 'node:child_process'
import { createHash } from 'node:crypto'
import { once } from 'node:events'
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'
import { stripVTControlCharacters } from 'node:util'

/** Shared by the commands of the project. It runs before packages are installed, so it only uses Node.js itself. */

const root = fileURLToPath(new URL('..', import.meta.url))
process.chdir(root)

/** Starts a program that ends together with this process. */
export function launch(command, args, options) {
  const child = spawn(command, args, { stdio: 'inherit', ...options })
  const stopChild = () => child.kill(options?.killSignal)
  process.on('exit', stopChild)
  child.on('exit', () => process.off('exit', stopChild))
  return child
}
process.on('SIGTERM', () => process.exit(143))

/** Runs a program to its end and resolves to its exit code. */
async function run(command, args, options) {
  const [code] = await once(launch(command, args, options), 'exit')
  return code ?? 1
}

/** Like `run`, but prints the program's output only if it fails, or says something that `fault` matches. */
async function runQuietly(command, args, { fault, ...options } = {}) {
  let said = ''
  const child = launch(command, args, { stdio: ['ignore', 'pipe', 'pipe'], ...options })
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (said += text))
  const [code] = await once(child, 'close')
  const hasFailed = code !== 0 || fault?.test(stripVTControlCharacters(said))
  if (hasFailed) console.error(said)
  return hasFailed ? code || 1 : 0
}

const tool = (path) => join(root, 'node_modules', path)

/** The script of each tool. Node.js runs it without npx, which works on every system and passes signals on. */
export const tools = {
  expo: tool('expo/bin/cli'),
  tsx: tool('tsx/dist/cli.mjs'),
  tsc: tool('typescript/bin/tsc'),
  biome: tool('@biomejs/biome/bin/biome'),
  vitest: tool('vitest/vitest.mjs'),
  playwright: tool('@playwright/test/cli.js'),
  patchPackage: tool('patch-package/index.js'),
}

export const runTool = (name, args, options) => run(process.execPath, [tools[name], ...args], options)

const isSetting = ([name]) => name.startsWith('EXPO_PUBLIC_')

/** The environment for Expo: without network access and changes to project files, and with these settings only. */
export const expoEnvironment = (settings) => ({
  ...Object.fromEntries(Object.entries(process.env).filter((one) => !isSetting(one))),
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  EXPO_NO_DOTENV: '1',
  BROWSER: 'none',
  ...settings,
})

export const expo = (args, settings = {}, options = {}) =>
  runQuietly(process.execPath, [tools.expo, ...args], {
    cwd: root,
    env: { ...expoEnvironment(settings), CI: '1' },
    ...options,
  })

export function stop(message) {
  console.error(message)
  process.exit(1)
}

const [major, minor, patch] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && (minor < 19 || (minor === 19 && patch < 4)))) {
  stop(`Tovrak needs Node.js 20.19.4 or later; this is ${process.versions.node}.`)
}

/** Runs `work` under a lock file, so that two commands never install or build at the same time. */
async function alone(name, work) {
  mkdirSync('build', { recursive: true })
  const lock = join(root, 'build', `${name}.lock`)
  let isWaiting = false
  while (true) {
    try {
      writeFileSync(lock, String(process.pid), { flag: 'wx' })
      break
    } catch (failure) {
      if (failure.code !== 'EEXIST') throw failure
      if (!isRunning(lock)) rmSync(lock, { force: true })
      else {
        if (!isWaiting) console.log(`Waiting for the command that holds ${lock} …`)
        isWaiting = true
        await wait(200)
      }
    }
  }
  const release = () => rmSync(lock, { force: true })
  const interrupt = () => process.exit(130)
  process.once('exit', release).once('SIGINT', interrupt)
  try {
    return await work()
  } finally {
    release()
    process.off('exit', release).off('SIGINT', interrupt)
  }
}

/** Whether the process of a lock file still runs. In containers, an earlier process can have had this process's id. */
function isRunning(lock) {
  try {
    const id = Number(readFileSync(lock, 'utf8'))
    return id !== process.pid && process.kill(id, 0)
  } catch (failure) {
    return failure.code === 'EPERM'
  }
}

/** npm's list of the installed packages. It is written last. */
const installed = 'node_modules/.package-lock.json'

/** Exists while npm installs. After an interrupted install, npm would take incomplete packages for complete ones. */
const unfinished = 'build/install.unfinished'
const isCutOff = () => existsSync(unfinished) || !existsSync(installed)

/** Keeps the text of the patches that the installed libraries have got, to notice a change. */
const applied = 'node_modules/.patches'
const patches = () =>
  readdirSync('patches')
    .map((name) => readFileSync(join('patches', name), 'utf8'))
    .join('')
const isPatched = () => existsSync(applied) && readFileSync(applied, 'utf8') === patches()

/**
 * Applies the patches that the libraries lack: npm does so itself, unless it is told to run no scripts. Returns false if
 * one does not fit, such as a patch that has changed, which needs the original library.
 */
async function patchLibraries() {
  const isDone = (await runTool('patchPackage', ['--error-on-fail'], { stdio: 'ignore' })) === 0
  if (isDone) writeFileSync(applied, patches())
  return isDone
}

/** Whether all packages of the lock file are installed, in the right version and with our patches. */
function isInstalled() {
  if (isCutOff() || !isPatched()) return false
  const packages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages
  const there = packages(installed)
  return Object.entries(packages('package-lock.json')).every(
    ([path, { version, optional }]) => path === '' || (there[path] ? there[path].version === version : optional),
  )
}

/** Installs the packages, unless they are all there. */
export async function install() {
  if (isInstalled()) return
  await alone('install', async () => {
    if (isInstalled()) return
    if (isCutOff() || !(await patchLibraries())) rmSync('node_modules', { recursive: true, force: true })
    else if (isInstalled()) return
    console.log('Installing packages …')
    writeFileSync(unfinished, '')
    const args = ['install', '--no-save', '--no-audit', '--no-fund', '--loglevel=error']
    const npm = process.env.npm_execpath
    // After a gentler signal, npm goes on for minutes and disturbs the next install.
    const options = { killSignal: 'SIGKILL' }
    const code = npm
      ? await run(process.execPath, [npm, ...args], options)
      : await run('npm', args, { ...options, shell: process.platform === 'win32' })
    rmSync(unfinished)
    if (code !== 0) stop('The packages could not be installed: see above.')
    if (!(await patchLibraries())) stop('A library could not be patched: `npx patch-package` tells which.')
  })
}

/** The settings of the environment and of the file `.env`. */
export function readSettings() {
  if (existsSync('.env')) process.loadEnvFile('.env')
  return Object.fromEntries(Object.entries(process.env).filter(isSetting))
}

/** Keys that only phones need. They are left out of the browser build, which anybody can read. */
const phoneOnly = /SECRET|ACCESS_KEY|CODE_PUSH|APPS_FLYER|ZOHO|GUID/

export const browserSettings = () =>
  Object.fromEntries(Object.entries(readSettings()).filter(([name]) => !phoneOnly.test(name)))

/** A hash of the app's sources and settings, which names its build. */
function fingerprint(settings) {
  const hash = createHash('sha256').update(JSON.stringify(Object.entries(settings).sort()))
  const files = ['src', 'patches']
    .flatMap((folder) => readdirSync(folder, { recursive: true, withFileTypes: true }))
    .filter((entry) => entry.isFile() && !entry.name.includes('.test.'))
    .map((entry) => join(entry.parentPath, entry.name))
  const others = ['index.ts', 'app.config.js', 'tsconfig.json', 'package-lock.json', 'metro.config.js']
  for (const file of [...files.sort(), ...others]) hash.update(file).update(readFileSync(file))
  return hash.digest('hex').slice(0, 16)
}

/** Keeps the four newest builds of a kind, since a running `npm start` may still use one of them. */
function removeOldBuilds(kind) {
  const builds = readdirSync('build').filter((name) => name.startsWith(`${kind}-`))
  const byAge = builds.map((name) => join('build', name)).sort((a, b) => statSync(b).ctimeMs - statSync(a).ctimeMs)
  for (const folder of byAge.slice(4)) rmSync(folder, { recursive: true })
}

/** Builds the app, unless there is a build of the same sources and settings. Returns its folder. */
async function buildOnce(kind, place, args, settings) {
  const folder = join(root, 'build', `${kind}-${fingerprint(settings)}`)
  if (existsSync(folder)) return folder
  await alone('build', async () => {
    if (existsSync(folder)) return
    console.log(`Building the app for ${place} …`)
    const unfinished = `${folder}.unfinished`
    const code = await expo(['export', ...args, '--output-dir', unfinished], settings)
    if (code !== 0) stop('The app could not be built: see above.')
    renameSync(unfinished, folder)
    removeOldBuilds(kind)
  })
  return folder
}

export const buildApp = (settings = {}) => buildOnce('web', 'the browser', ['--platform', 'web'], settings)

export const phones = ['--platform', 'android', '--platform', 'ios']

/** Builds the bundles of both phones so that Node.js can run them, with React's warnings. Returns their folder. */
export const buildForPhones = () =>
  buildOnce('phones', 'the tests of phones', [...phones, '--dev', '--no-minify', '--no-bytecode'], {})

/** Chrome without windows: with it, the journeys take a third less time than with a whole browser. */
const shell = 'chromium-headless-shell'

const browsers = [
  ...[shell, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome.exe'].flatMap((name) =>
    (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name)),
  ),
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
]

/** Finds the browser for the journeys: from CHROMIUM_PATH, or an installed one. Without one, Playwright takes its own. */
export const findChromium = () => [process.env.CHROMIUM_PATH, ...browsers].find((path) => path && existsSync(path))

/** Installs Chromium if there is none. On Debian, root also gets the libraries that it needs. */
export async function provideChromium() {
  if (findChromium()) return
  if (process.getuid?.() === 0 && existsSync('/etc/debian_version')) {
    console.log('Installing Chromium …')
    await run('apt-get', ['update'], { stdio: 'ignore' })
    await run('apt-get', ['install', '--yes', '--no-install-recommends', shell], { stdio: 'ignore' })
    if (findChromium()) return
  }
  // This does nothing if Playwright has its own browser already.
  if ((await runTool('playwright', ['install', '--only-shell', 'chromium'])) !== 0)
    stop('The journeys need Chromium or Chrome: install one, or name it in CHROMIUM_PATH.')
}
