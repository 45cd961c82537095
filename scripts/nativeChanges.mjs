import { cpSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import plugins from 'expo/config-plugins.js'
import { mends } from './libraryMends.mjs'

/** Replaces one text after another, or says that a newer version of the file no longer holds it. */
function change(name, contents, changes) {
  return changes.reduce((before, [found, replacement]) => {
    const after = before.replace(found, replacement)
    if (after === before) throw new Error(`${name} has changed: no ${found}`)
    return after
  }, contents)
}

/** Adds each text after the place that is found in a file of a native project, unless an earlier run has added it. */
export function insert(mod, additions) {
  const missing = additions.filter(([, text]) => !mod.modResults.contents.includes(text))
  const changes = missing.map(([place, text]) => [place, (found) => found + text])
  mod.modResults.contents = change(mod.modRequest.modName, mod.modResults.contents, changes)
  return mod
}

/**
 * Builds a library from a copy in which its faults are mended. The copy lies in the native project's folder `libraries`,
 * which `package.json` names as the first place where Expo looks for libraries.
 */
export const withMendedLibrary = (config, platform, library) =>
  plugins.withDangerousMod(config, [
    platform,
    (mod) => {
      const { projectRoot, platformProjectRoot } = mod.modRequest
      const original = dirname(createRequire(join(projectRoot, 'package.json')).resolve(`${library}/package.json`))
      const copy = join(platformProjectRoot, 'libraries', library)
      rmSync(copy, { recursive: true, force: true })
      // Expo could take a library's Xcode project for the app's.
      cpSync(original, copy, { recursive: true, filter: (file) => !file.endsWith('.xcodeproj') })
      for (const [name, changes] of Object.entries(mends[library])) {
        const file = join(copy, name)
        writeFileSync(file, change(`${library}/${name}`, readFileSync(file, 'utf8'), changes))
      }
      return mod
    },
  ])
