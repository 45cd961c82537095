import withNativeNeeds from './scripts/nativePlugin.mjs'
import withUpdates from './scripts/updatesPlugin.mjs'

/**
 * What Expo needs to know of the app. Outside services whose keys are missing are left out of the native projects,
 * so that a fresh clone builds without any account.
 */
const env = process.env
const site = env.EXPO_PUBLIC_WEB_SITE && new URL(env.EXPO_PUBLIC_WEB_SITE).host
const merchants = [env.EXPO_PUBLIC_APPLE_PAY_ID, env.EXPO_PUBLIC_ORDERS_APPLE_PAY_ID]
const given = (condition, ...plugins) => (condition ? plugins : [])

/**
 * The links that Android hands to the app: to a delivery and to a shared order, directly under the web site or in up to
 * two folders. Android reads `.*` as "up to the next slash", except at the end.
 */
const links = ['', '/.*', '/.*/.*'].flatMap((folders) => [`${folders}/driverTrip.php`, `${folders}/sharedOrder/.*`])

/** What an iPhone says when it asks for a permission, in the phone's language. */
const reasons = {
  en: {
    NSLocationWhenInUseUsageDescription: 'Your position shows trucks and pick-up places near you.',
    NSContactsUsageDescription: 'Choose the people whom the driver may call.',
    NSCameraUsageDescription: 'Take pictures of your goods and papers.',
    NSPhotoLibraryUsageDescription: 'Choose pictures of your goods and papers.',
    NSPhotoLibraryAddUsageDescription: 'Save pictures that our support team sends you.',
    NSMicrophoneUsageDescription: 'Send voice messages to our support team.',
    NSUserTrackingUsageDescription: 'Tells us which advertisement brought you here.',
  },
  ar: {
    NSLocationWhenInUseUsageDescription: 'يُظهر موقعك الشاحنات وأماكن التحميل القريبة منك.',
    NSContactsUsageDescription: 'اختر الأشخاص الذين يمكن للسائق الاتصال بهم.',
    NSCameraUsageDescription: 'صوّر بضاعتك ومستنداتك.',
    NSPhotoLibraryUsageDescription: 'اختر صور بضاعتك ومستنداتك.',
    NSPhotoLibraryAddUsageDescription: 'احفظ الصور التي يرسلها إليك فريق الدعم.',
    NSMicrophoneUsageDescription: 'أرسل رسائل صوتية إلى فريق الدعم.',
    NSUserTrackingUsageDescription: 'لنعرف أي إعلان أوصلك إلينا.',
  },
  ur: {
    NSLocationWhenInUseUsageDescription: 'آپ کی لوکیشن سے قریبی ٹرک اور پک اپ کی جگہیں نظر آتی ہیں۔',
    NSContactsUsageDescription: 'وہ لوگ منتخب کریں جنہیں ڈرائیور کال کر سکے۔',
    NSCameraUsageDescription: 'اپنے سامان اور کاغذات کی تصویریں لیں۔',
    NSPhotoLibraryUsageDescription: 'اپنے سامان اور کاغذات کی تصویریں منتخب کریں۔',
    NSPhotoLibraryAddUsageDescription: 'ہماری سپورٹ ٹیم کی بھیجی ہوئی تصویریں محفوظ کریں۔',
    NSMicrophoneUsageDescription: 'ہماری سپورٹ ٹیم کو صوتی پیغام بھیجیں۔',
    NSUserTrackingUsageDescription: 'اس سے ہمیں پتا چلتا ہے کہ آپ کس اشتہار سے یہاں آئے۔',
  },
}

export default {
  name: 'Tovrak',
  slug: 'tovrak',
  version: env.EXPO_PUBLIC_CURRENT_VERSION_ANDROID || '8.1',
  scheme: 'tovrak',
  orientation: 'portrait',
  icon: './src/assets/icons/icon.png',
  platforms: ['android', 'ios', 'web'],
  android: {
    package: 'com.tovrak',
    versionCode: Number(env.BUILD_NUMBER_ANDROID || 1),
    adaptiveIcon: {
      foregroundImage: './src/assets/icons/adaptive-foreground.png',
      monochromeImage: './src/assets/icons/adaptive-monochrome.png',
      backgroundColor: '#0D9D57',
    },
    permissions: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION', 'POST_NOTIFICATIONS', 'READ_CONTACTS', 'CAMERA'],
    // Libraries ask for these permissions, but only the support chat needs one of them, for voice messages.
    blockedPermissions: ['SYSTEM_ALERT_WINDOW', 'WRITE_CONTACTS', ...given(!env.ZOHO_REPOSITORY, 'RECORD_AUDIO')],
    // A backup would carry the session to another phone.
    allowBackup: false,
    googleServicesFile: env.GOOGLE_SERVICES_ANDROID,
    intentFilters: given(site, {
      action: 'VIEW',
      autoVerify: true,
      data: links.map((pathPattern) => ({ scheme: 'https', host: site, pathPattern })),
      category: ['BROWSABLE', 'DEFAULT'],
    }),
  },
  ios: {
    bundleIdentifier: 'com.tovrak',
    version: env.EXPO_PUBLIC_CURRENT_VERSION_IOS || '3.0',
    buildNumber: env.BUILD_NUMBER_IOS || '1',
    supportsTablet: false,
    // The app has light colours only. On Android, `withNativeNeeds` says so.
    userInterfaceStyle: 'light',
    googleServicesFile: env.GOOGLE_SERVICES_IOS,
    associatedDomains: site && [`applinks:${site}`],
    infoPlist: reasons.en,
    entitlements: {
      // Only the owner of these merchant ids can sign an app that asks for them.
      ...(merchants.every(Boolean) && { 'com.apple.developer.in-app-payments': merchants }),
      // Without this right no push reaches an iPhone. Xcode writes "production" into what goes to the store.
      ...(env.GOOGLE_SERVICES_IOS && { 'aps-environment': 'development' }),
    },
  },
  locales: { ar: { ios: reasons.ar }, ur: { ios: reasons.ur } },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/icons/favicon.png' },
  plugins: [
    [
      'expo-build-properties',
      {
        ios: {
          // iOS ends an app that is built with Xcode 27 at its start, unless the app's windows are scenes.
          enableSceneSupport: true,
          // The push service's own code must be built as frameworks. These libraries must not: other code reads their
          // headers, which include React Native's, and Xcode refuses that in a framework.
          useFrameworks: 'static',
          forceStaticLinking: ['RNFBApp', 'RNFBAnalytics', 'RNFBMessaging', 'react-native-appsflyer', 'CodePush'],
        },
      },
    ],
    'expo-font',
    'expo-video',
    'expo-image-picker',
    'expo-contacts',
    [withNativeNeeds, { chatRepository: env.ZOHO_REPOSITORY }],
    [
      withUpdates,
      {
        publicKey: env.EXPO_PUBLIC_CODE_PUSH_PUBLIC_KEY,
        androidKey: env.EXPO_PUBLIC_CODE_PUSH_KEY_ANDROID,
        iosKey: env.EXPO_PUBLIC_CODE_PUSH_KEY_IOS,
      },
    ],
    'expo-tracking-transparency',
    [
      'react-native-maps',
      {
        // Without any key an Android map crashes the app; with an invalid one it stays empty.
        androidGoogleMapsApiKey: env.EXPO_PUBLIC_GM_KEY || 'none',
        iosGoogleMapsApiKey: env.EXPO_PUBLIC_GM_KEY,
      },
    ],
    ...given(env.GOOGLE_SERVICES_ANDROID && env.GOOGLE_SERVICES_IOS, '@react-native-firebase/app'),
    ...given(env.GOOGLE_SIGN_IN_URL_SCHEME, [
      '@react-native-google-signin/google-signin',
      { iosUrlScheme: env.GOOGLE_SIGN_IN_URL_SCHEME },
    ]),
    ...given(env.EXPO_PUBLIC_FACEBOOK_APP_ID, [
      'react-native-fbsdk-next',
      {
        appID: env.EXPO_PUBLIC_FACEBOOK_APP_ID,
        // Without any token the library crashes the app at its start.
        clientToken: env.FACEBOOK_CLIENT_TOKEN || 'none',
        displayName: 'Tovrak',
        scheme: `fb${env.EXPO_PUBLIC_FACEBOOK_APP_ID}`,
      },
    ]),
    ...given(env.EXPO_PUBLIC_APPS_FLYER_KEY, 'react-native-appsflyer'),
  ],
}
