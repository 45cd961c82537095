import { spawn } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, unlinkSync, writeFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'

/** What the commands of the project share. It runs before anything is installed, so it uses Node.js alone. */

export const root = fileURLToPath(new URL('..', import.meta.url))
process.chdir(root)

const quiet = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_TYPESCRIPT_SETUP: '1', BROWSER: 'none' }

/** Runs one of the project's tools to its end; resolves to its exit code. */
export function run(command, args = [], { env = {}, ...options } = {}) {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, { stdio: 'inherit', env: { ...process.env, ...env }, ...options })
    child.on('error', reject)
    child.on('exit', (code) => resolve(code ?? 1))
  })
}

const tool = (path) => [process.execPath, join('node_modules', path)]

/** The tools by the files that they start from: that works on every system and passes signals on. */
export const tools = {
  expo: tool('expo/bin/cli'),
  tsx: tool('tsx/dist/cli.mjs'),
  tsc: tool('typescript/bin/tsc'),
  biome: tool('@biomejs/biome/bin/biome'),
  vitest: tool('vitest/vitest.mjs'),
  playwright: tool('@playwright/test/cli.js'),
}

export const runTool = (name, args, options) => run(tools[name][0], [tools[name][1], ...args], options)

export const expo = (args, env = {}) => runTool('expo', args, { env: { ...quiet, CI: '1', ...env } })

export function stop(message) {
  console.error(message)
  process.exit(1)
}

const [major, minor, patch] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && (minor < 19 || (minor === 19 && patch < 4)))) {
  stop(`Tovrak needs Node.js 20.19.4 or later; this is ${process.versions.node}.`)
}

/** Two commands may start at once: only one installs or builds, the other waits for it. */
async function alone(name, work) {
  const lock = join(root, `.${name}.lock`)
  while (true) {
    try {
      writeFileSync(lock, String(process.pid), { flag: 'wx' })
      break
    } catch (failure) {
      if (failure.code !== 'EEXIST') throw failure
      if (!isRunning(lock)) rmSync(lock, { force: true })
      else await wait(200)
    }
  }
  const release = () => rmSync(lock, { force: true })
  process.once('exit', release)
  try {
    return await work()
  } finally {
    release()
    process.off('exit', release)
  }
}

function isRunning(lock) {
  try {
    process.kill(Number(readFileSync(lock, 'utf8')), 0)
    return true
  } catch (failure) {
    return failure.code === 'EPERM'
  }
}

/** Whether node_modules holds what the lock file names; npm keeps a list of what it has finished installing. */
function isInstalled() {
  if (!existsSync('node_modules/.package-lock.json')) return false
  const packages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages
  const there = packages('node_modules/.package-lock.json')
  return Object.entries(packages('package-lock.json')).every(
    ([path, { version, optional }]) => path === '' || (there[path] ? there[path].version === version : optional),
  )
}

/** Installs what is missing, and touches nothing else. */
export async function install() {
  if (isInstalled()) return
  await alone('install', async () => {
    if (isInstalled()) return
    console.log('Installing packages …')
    const args = ['install', '--no-save', '--no-audit', '--no-fund', '--loglevel=error']
    const npm = process.env.npm_execpath
    const code = npm
      ? await run(process.execPath, [npm, ...args])
      : await run('npm', args, { shell: process.platform === 'win32' })
    if (code !== 0) stop('The packages could not be installed: see above.')
  })
}

const chromiums = [
  ...(process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) =>
      ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome.exe'].map((name) =>
        join(folder, name),
      ),
    ),
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
]

/** The browser for the journeys: the one that CHROMIUM_PATH names, one of this machine, or Playwright's own. */
export async function findChromium() {
  const { chromium } = await import('@playwright/test')
  return [process.env.CHROMIUM_PATH, ...chromiums, chromium.executablePath()].find((path) => path && existsSync(path))
}
