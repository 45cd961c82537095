import plugins from 'expo/config-plugins.js'
import { insert } from './nativeChanges.mjs'

const { AndroidConfig, withAppBuildGradle, withAppDelegate, withInfoPlist, withMainApplication, withStringsXml } =
  plugins

const library = '@revopush/react-native-code-push'

/**
 * What updates over the air need in the native projects. Without a deployment key the app only ever starts its own
 * scripts; with a public key it takes only updates that are signed for it.
 */
export default function withUpdates(config, { publicKey, androidKey = '', iosKey = '' }) {
  // Both phones take the key without its first and last line.
  const signer = publicKey && { CodePushPublicKey: publicKey.replace(/-----[^-]+-----|\s/g, '') }
  // The module for Android does not compile without the first of these texts.
  const texts = { CodePushDeploymentKey: androidKey, ...signer }
  if (androidKey || iosKey) {
    config = withInfoPlist(config, (mod) => {
      Object.assign(mod.modResults, { CodePushDeploymentKey: iosKey, ...signer })
      return mod
    })
    config = withAppDelegate(config, (mod) =>
      insert(mod, [
        [/^/, 'import CodePush\n'],
        [/return (?=Bundle\.main\.url)/, 'CodePush.bundleURL() ?? '],
      ]),
    )
    config = withMainApplication(config, (mod) =>
      insert(mod, [
        ['import com.facebook.react.PackageList\n', 'import com.microsoft.codepush.react.CodePush\n'],
        // After the packages, because creating them creates the module that is asked here.
        [/PackageList\(this\)\.packages\.apply \{[^}]*\}/, ',\n      jsBundleFilePath = CodePush.getJSBundleFile()'],
      ]),
    )
    config = withAppBuildGradle(config, (mod) =>
      insert(mod, [[/$/, `\napply from: "../../node_modules/${library}/android/codepush.gradle"\n`]]),
    )
  }
  return withStringsXml(config, (mod) => {
    const items = Object.entries(texts).map(([name, _]) => ({ $: { name, translatable: 'false' }, _ }))
    AndroidConfig.Strings.setStringItem(items, mod.modResults)
    return mod
  })
}
