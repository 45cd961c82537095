import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import plugins from 'expo/config-plugins.js'
import { insert } from './nativeChanges.mjs'

const {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withDangerousMod,
  withMainActivity,
  withMainApplication,
  withProjectBuildGradle,
} = plugins

/** What the app and its libraries need in the native projects, where nothing else adds it. */
export default function withNativeNeeds(config, { chatRepository }) {
  config = withAndroidManifest(config, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults)
    Object.assign(application.$, {
      // Only Android 10 hides a downloaded file from the app that has downloaded it.
      'android:requestLegacyExternalStorage': 'true',
      'android:dataExtractionRules': '@xml/data_extraction_rules',
      'android:fullBackupContent': 'false',
      // A library's own rules would let a backup take everything but that library's files.
      'tools:replace': 'android:allowBackup,android:dataExtractionRules,android:fullBackupContent',
    })
    const { addMetaDataItemToMainApplication: add } = AndroidConfig.Manifest
    add(application, 'com.google.firebase.messaging.default_notification_icon', '@drawable/notification', 'resource')
    // When another text size or language is chosen in the phone's settings, Android closes all screens and opens the app
    // anew, unless the app names these changes here: a half-filled form would be lost.
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults).$
    const changes = ['fontScale', 'fontWeightAdjustment', 'locale', 'layoutDirection']
    const named = new Set([...activity['android:configChanges'].split('|'), ...changes])
    activity['android:configChanges'] = [...named].join('|')
    return mod
  })
  config = withAndroidFile(config, 'res/xml/data_extraction_rules.xml', nothingLeaves)
  config = withAndroidFile(config, 'res/drawable/notification.xml', notification)
  config = withAndroidFile(config, 'res/drawable/start.xml', start)
  config = withAndroidFile(config, 'java/com/tovrak/SendRequestsOnce.kt', sendRequestsOnce)
  config = withAndroidStyles(config, (mod) => {
    const parent = { name: 'Theme.App.SplashScreen' }
    const picture = { xml: mod.modResults, parent, name: 'android:windowBackground' }
    AndroidConfig.Styles.getStylesItem(picture)._ = '@drawable/start'
    return mod
  })
  config = withMainApplication(config, (mod) =>
    insert(mod, [
      [/^import android\.app\.Application$/m, '\nimport androidx.appcompat.app.AppCompatDelegate'],
      // The app has light colours only: in dark mode Android would draw dialogs and the navigation bar dark.
      [/super\.onCreate\(\)$/m, '\n    AppCompatDelegate.setDefaultNightMode(AppCompatDelegate.MODE_NIGHT_NO)'],
      [/super\.onCreate\(\)$/m, '\n    sendRequestsOnce()'],
    ]),
  )
  config = withMainActivity(config, (mod) =>
    insert(mod, [
      [/^import android\.os\.Build$/m, '\nimport android.content.Intent'],
      [/setTheme\(R\.style\.AppTheme\);$/m, forgetLink],
      [/super\.onCreate\(null\)\n {2}\}\n/, takeLink],
    ]),
  )
  // Two libraries read the Android version to build for from names of their own, and otherwise take an older one.
  config = withProjectBuildGradle(config, (mod) =>
    insert(
      mod,
      ['TestModule', 'OtpVerify'].map((name) => [/$/, `\next.${name}_compileSdkVersion = ext.compileSdkVersion\n`]),
    ),
  )
  // The support chat's code for Android comes from its maker's repository.
  return chatRepository
    ? withProjectBuildGradle(config, (mod) =>
        insert(mod, [[/$/, `\nallprojects { repositories { maven { url '${chatRepository}' } } }\n`]]),
      )
    : config
}

/**
 * If the line breaks before the answer, Android sends the request again by itself: a payment would be made twice. With
 * this it leaves that to the app, for all requests but those without a body, which only read. A service that has not
 * taken a request can still name another address for it (307, 308) or ask for another connection (421).
 */
const sendRequestsOnce = `package com.tovrak

import com.facebook.react.modules.network.OkHttpClientProvider
import okhttp3.RequestBody
import okio.BufferedSink

fun sendRequestsOnce() {
  OkHttpClientProvider.setOkHttpClientFactory {
    OkHttpClientProvider.createClientBuilder()
      .addInterceptor { chain ->
        val request = chain.request()
        chain.proceed(request.newBuilder().method(request.method, request.body?.let(::SentOnce)).build())
      }
      .addNetworkInterceptor { chain ->
        val body = chain.request().body as? SentOnce
        body?.isTurnedAway = false
        chain.proceed(chain.request()).also { body?.isTurnedAway = it.code in listOf(307, 308, 421) }
      }
      .build()
  }
}

private class SentOnce(private val body: RequestBody) : RequestBody() {
  var isTurnedAway = false

  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()
  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
  override fun isOneShot() = !isTurnedAway
}
`

/**
 * When Android has ended the app in the background, it starts it again with the link that first opened it. The customer
 * has followed that link long ago.
 */
const forgetLink = `
    val isReturn = savedInstanceState != null || intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (isReturn) intent.data = null`

/** The scripts ask for the link that started the app, but a new one can come before they run. */
const takeLink = `
  override fun onNewIntent(intent: Intent) {
    super.onNewIntent(intent)
    setIntent(intent)
  }
`

/** Since Android 12, `allowBackup` alone does not stop the session from being copied to a new phone. */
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

/** The app's logo, drawn in a square of 100 by 100: a "T" whose stem is a road that ends at a dot. */
const logo = (dotColour) => `
    <path android:pathData="M22 31H78M50 31V43C50 60 69 57 69 75" android:strokeColor="#FFF" android:strokeWidth="12.5"
      android:strokeLineCap="round" android:strokeLineJoin="round"/>
    <path android:pathData="M69 76m-8.6 0a8.6 8.6 0 1 0 17.2 0a8.6 8.6 0 1 0 -17.2 0" android:fillColor="${dotColour}"/>`

/** Android draws the icon of a push in one colour: the app's own icon would be a plain square. */
const notification = `<?xml version="1.0" encoding="utf-8"?>
<vector xmlns:android="http://schemas.android.com/apk/res/android"
  android:width="24dp" android:height="24dp" android:viewportWidth="76" android:viewportHeight="76">
  <group android:translateX="-12" android:translateY="-17">${logo('#FFF')}
  </group>
</vector>
`

/** Android 7 to 11 show this while the app starts: the logo, of the size and at the height that the splash gives it. */
const start = `<?xml version="1.0" encoding="utf-8"?>
<layer-list xmlns:android="http://schemas.android.com/apk/res/android">
  <item android:drawable="@android:color/white"/>
  <item android:gravity="center" android:bottom="52dp">
    <vector android:width="88dp" android:height="88dp" android:viewportWidth="100" android:viewportHeight="100">
    <path android:pathData="M26 0H74A26 26 0 0 1 100 26V74A26 26 0 0 1 74 100H26A26 26 0 0 1 0 74V26A26 26 0 0 1 26 0Z"
      android:fillColor="#0D9D57"/>${logo('#FFD15C')}
    </vector>
  </item>
</layer-list>
`

/** Adds a file to the Android app. */
const withAndroidFile = (config, name, contents) =>
  withDangerousMod(config, [
    'android',
    (mod) => {
      const file = join(mod.modRequest.platformProjectRoot, 'app/src/main', name)
      mkdirSync(dirname(file), { recursive: true })
      writeFileSync(file, contents)
      return mod
    },
  ])
