import { cpSync, mkdirSync, rmSync, symlinkSync } from 'node:fs'
import { resolve } from 'node:path'
import { browserSettings, buildApp, expo, install, readSettings, stop } from './project.mjs'

/** The bundles of all three platforms, and once the native projects, which prove that the configuration holds. */
await install()
const settings = readSettings()

console.log('Building the bundles for phones …')
const phones = ['--platform', 'android', '--platform', 'ios']
if ((await expo(['export', ...phones, '--output-dir', 'build/phones'], settings)) !== 0) stop('The bundles failed.')
const web = await buildApp(browserSettings())

// In a folder of their own: generating them rewrites package.json.
console.log('Writing the native projects …')
const native = 'build/native'
rmSync(native, { recursive: true, force: true })
mkdirSync(native, { recursive: true })
for (const part of ['app.config.js', 'index.ts', 'package.json', 'scripts', 'src/assets']) {
  cpSync(part, `${native}/${part}`, { recursive: true })
}
symlinkSync(resolve('node_modules'), `${native}/node_modules`, 'junction')
if ((await expo(['prebuild', '--no-install'], settings, native)) !== 0) stop('The native projects failed.')

console.log(`Done: build/phones, ${web}, ${native}/android, ${native}/ios`)
