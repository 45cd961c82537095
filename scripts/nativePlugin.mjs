import plugins from 'expo/config-plugins.js'

const { AndroidConfig, withAndroidManifest, withMainApplication, withPodfileProperties, withProjectBuildGradle } =
  plugins

/** What the app and its libraries need in the native projects, where nothing else adds it. */
export default function withNativeNeeds(config, { chatRepository }) {
  // The push service's own code builds as frameworks only, the library that calls it only without.
  config = withPodfileProperties(config, (mod) => {
    mod.modResults['ios.useFrameworks'] = 'static'
    mod.modResults['ios.forceStaticLinking'] = JSON.stringify(['RNFBApp', 'RNFBAnalytics', 'RNFBMessaging'])
    return mod
  })
  // Android 10 alone hides a downloaded file from the app that has asked for it.
  config = withAndroidManifest(config, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults)
    application.$['android:requestLegacyExternalStorage'] = 'true'
    return mod
  })
  // The app is light: a dark phone would draw its dialogs and its navigation bar dark.
  config = withMainApplication(config, (mod) => {
    const light = '\n    AppCompatDelegate.setDefaultNightMode(AppCompatDelegate.MODE_NIGHT_NO)'
    return insert(mod, [
      [/^import android\.app\.Application$/m, '\nimport androidx.appcompat.app.AppCompatDelegate'],
      [/super\.onCreate\(\)$/m, light],
    ])
  })
  return withProjectBuildGradle(config, (mod) =>
    insert(mod, [
      // One library asks by a name of its own for which Android it is built, and else takes an old one.
      [/$/, '\next.TestModule_compileSdkVersion = ext.compileSdkVersion\n'],
      ...(chatRepository ? [[/$/, `\nallprojects { repositories { maven { url '${chatRepository}' } } }\n`]] : []),
    ]),
  )
}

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
