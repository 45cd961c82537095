import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import plugins from 'expo/config-plugins.js'

const {
  AndroidConfig,
  withAndroidManifest,
  withDangerousMod,
  withMainApplication,
  withPodfileProperties,
  withProjectBuildGradle,
  withSettingsGradle,
} = plugins

/** What the app and its libraries need in the native projects, where nothing else adds it. */
export default function withNativeNeeds(config, { chatRepository }) {
  // The push service's own code builds as frameworks only, the library that calls it only without.
  config = withPodfileProperties(config, (mod) => {
    mod.modResults['ios.useFrameworks'] = 'static'
    mod.modResults['ios.forceStaticLinking'] = JSON.stringify(['RNFBApp', 'RNFBAnalytics', 'RNFBMessaging'])
    return mod
  })
  config = withAndroidManifest(config, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults)
    Object.assign(application.$, {
      // Android 10 alone hides a downloaded file from the app that has asked for it.
      'android:requestLegacyExternalStorage': 'true',
      'android:dataExtractionRules': '@xml/data_extraction_rules',
      'android:fullBackupContent': 'false',
      // A library brings rules of its own, which let everything but its own files go.
      'tools:replace': 'android:allowBackup,android:dataExtractionRules,android:fullBackupContent',
    })
    const { addMetaDataItemToMainApplication: add } = AndroidConfig.Manifest
    add(application, 'com.google.firebase.messaging.default_notification_icon', '@drawable/notification', 'resource')
    return mod
  })
  config = withAndroidFile(config, 'app/src/main/res/xml/data_extraction_rules.xml', () => nothingLeaves)
  config = withAndroidFile(config, 'app/src/main/res/drawable/notification.xml', () => sign)
  // The app is light: a dark phone would draw its dialogs and its navigation bar dark.
  config = withMainApplication(config, (mod) => {
    const light = '\n    AppCompatDelegate.setDefaultNightMode(AppCompatDelegate.MODE_NIGHT_NO)'
    return insert(mod, [
      [/^import android\.app\.Application$/m, '\nimport androidx.appcompat.app.AppCompatDelegate'],
      [/super\.onCreate\(\)$/m, light],
    ])
  })
  // One library asks by a name of its own for which Android it is built, and else takes an old one.
  config = withProjectBuildGradle(config, (mod) =>
    insert(mod, [[/$/, '\next.TestModule_compileSdkVersion = ext.compileSdkVersion\n']]),
  )
  return chatRepository ? withChat(config, chatRepository) : config
}

/** Since Android 12, `allowBackup` alone does not keep the session from going over to a new phone. */
const places = ['root', 'file', 'database', 'sharedpref', 'external']
const onDevice = places.slice(0, -1).map((place) => `device_${place}`)
const excluded = [...places, ...onDevice].map((place) => `    <exclude domain="${place}" path="."/>\n`).join('')
const nothingLeaves = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
  <cloud-backup>
${excluded}  </cloud-backup>
  <device-transfer>
${excluded}  </device-transfer>
</data-extraction-rules>
`

/** Android draws the icon of a push in one colour: the app's own would be a square. */
const sign = `<?xml version="1.0" encoding="utf-8"?>
<vector xmlns:android="http://schemas.android.com/apk/res/android"
  android:width="24dp" android:height="24dp" android:viewportWidth="76" android:viewportHeight="76">
  <group android:translateX="-12" android:translateY="-17">
    <path android:pathData="M22 31H78M50 31V43C50 60 69 57 69 75" android:strokeColor="#FFF" android:strokeWidth="12.5"
      android:strokeLineCap="round" android:strokeLineJoin="round"/>
    <path android:pathData="M69 76m-8.6 0a8.6 8.6 0 1 0 17.2 0a8.6 8.6 0 1 0 -17.2 0" android:fillColor="#FFF"/>
  </group>
</vector>
`

/**
 * The support chat's code for Android comes from its maker's repository. Its build file begins with tools of its own,
 * from a repository that Gradle no longer knows: it is built by a copy without them.
 */
function withChat(config, repository) {
  const library = 'react-native-zohosalesiq-mobilisten'
  config = withProjectBuildGradle(config, (mod) =>
    insert(mod, [[/$/, `\nallprojects { repositories { maven { url '${repository}' } } }\n`]]),
  )
  config = withAndroidFile(config, 'chat.gradle', ({ projectRoot }) => {
    const folder = dirname(createRequire(join(projectRoot, 'package.json')).resolve(`${library}/package.json`))
    const own = readFileSync(join(folder, 'android/build.gradle'), 'utf8')
    const copy = own.replace(/^buildscript \{.*?^\}\n/ms, '')
    if (copy === own) throw new Error(`${library} has changed: its build file begins without tools`)
    return copy
  })
  const useCopy = `
def chat = findProject(':${library}')
if (chat) chat.buildFileName = chat.projectDir.toPath().relativize(new File(rootDir, 'chat.gradle').toPath()).toString()
`
  return withSettingsGradle(config, (mod) => insert(mod, [[/$/, useCopy]]))
}

/** Writes a file into the Android project. */
const withAndroidFile = (config, name, write) =>
  withDangerousMod(config, [
    'android',
    (mod) => {
      const file = join(mod.modRequest.platformProjectRoot, name)
      mkdirSync(dirname(file), { recursive: true })
      writeFileSync(file, write(mod.modRequest))
      return mod
    },
  ])

/** Puts each text behind its place, once, however often the projects are written. */
function insert(mod, additions) {
  for (const [place, text] of additions) {
    const { contents } = mod.modResults
    if (contents.includes(text)) continue
    mod.modResults.contents = contents.replace(place, (found) => found + text)
    if (mod.modResults.contents === contents) throw new Error(`${mod.modRequest.modName} has changed: no ${place}`)
  }
  return mod
}
