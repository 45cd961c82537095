import plugins from 'expo/config-plugins.js'

const { AndroidConfig, withAppBuildGradle, withAppDelegate, withInfoPlist, withMainApplication, withStringsXml } =
  plugins

/**
 * What updates over the air need in the native projects. With a public key the app starts the newest scripts that are
 * signed for it; without one it only ever starts its own.
 */
export default function withSignedUpdates(config, { publicKey, androidKey = '', iosKey = '' }) {
  // The module for Android does not compile without this text.
  const texts = { CodePushDeploymentKey: androidKey }
  if (publicKey) {
    // Both phones take the key without its first and last line.
    const CodePushPublicKey = publicKey.replace(/-----[^-]+-----|\s/g, '')
    texts.CodePushPublicKey = CodePushPublicKey
    config = withInfoPlist(config, ({ modResults, ...mod }) => ({
      ...mod,
      modResults: { ...modResults, CodePushDeploymentKey: iosKey, CodePushPublicKey },
    }))
    config = withAppDelegate(config, (mod) =>
      edit(mod, [
        [/^/, 'import CodePush\n'],
        ['Bundle.main.url(forResource: "main", withExtension: "jsbundle")', 'CodePush.bundleURL()'],
      ]),
    )
    config = withMainApplication(config, (mod) =>
      edit(mod, [
        ['import com.facebook.react.PackageList\n', '$&import com.microsoft.codepush.react.CodePush\n'],
        // After the packages, for they create the module.
        [
          /(PackageList\(this\)\.packages\.apply \{[^}]*\})/,
          '$1,\n      jsBundleFilePath = CodePush.getJSBundleFile()',
        ],
      ]),
    )
    config = withAppBuildGradle(config, (mod) =>
      edit(mod, [
        [/$/, '\napply from: "../../node_modules/@revopush/react-native-code-push/android/codepush.gradle"\n'],
      ]),
    )
  }
  return withStringsXml(config, (mod) => {
    const items = Object.entries(texts).map(([name, _]) => ({ $: { name, translatable: 'false' }, _ }))
    AndroidConfig.Strings.setStringItem(items, mod.modResults)
    return mod
  })
}

/** Changes a file of a native project once, or says that another version of Expo writes it otherwise. */
function edit(mod, changes) {
  if (/codepush/i.test(mod.modResults.contents)) return mod
  for (const [found, replacement] of changes) {
    const before = mod.modResults.contents
    mod.modResults.contents = before.replace(found, replacement)
    if (mod.modResults.contents === before) throw new Error(`${mod.modRequest.modName} has changed: no ${found}`)
  }
  return mod
}
