/**
 * The build configuration: every value that differs between deployments.
 * Each setting's name is written out in full, because the bundler replaces `process.env.NAME`
 * by its value and leaves computed names empty.
 */

/** Address of the local services: that of the page itself in the browser, this machine for a phone. */
const services = typeof document === 'undefined' ? 'http://localhost:4000' : document.location.origin

/** Makes a setting a text for the type check, too: by the types of Expo it could be anything. */
const text = (setting: string | undefined, otherwise = '') => setting || otherwise

export const config = {
  BASE_API_URL: text(process.env.EXPO_PUBLIC_BASE_API_URL, services),
  BASE_API_NOTI: text(process.env.EXPO_PUBLIC_BASE_API_NOTI, services),
  BASE_API_PAYMENT: text(process.env.EXPO_PUBLIC_BASE_API_PAYMENT, services),
  BASE_API_ORDERS: text(process.env.EXPO_PUBLIC_BASE_API_ORDERS, services),
  BASE_API_DRIVER: text(process.env.EXPO_PUBLIC_BASE_API_DRIVER, services),
  BASE_API_CRNT_LOC: text(process.env.EXPO_PUBLIC_BASE_API_CRNT_LOC, services),
  ROLE: text(process.env.EXPO_PUBLIC_ROLE, 'user'),
  GM_KEY: text(process.env.EXPO_PUBLIC_GM_KEY),
  BUCKET: text(process.env.EXPO_PUBLIC_BUCKET, 'prod-tovrak'),
  APPLE_PAY_ID: text(process.env.EXPO_PUBLIC_APPLE_PAY_ID),
  ORDERS_APPLE_PAY_ID: text(process.env.EXPO_PUBLIC_ORDERS_APPLE_PAY_ID),
  ENVIRONMENT: text(process.env.EXPO_PUBLIC_ENVIRONMENT, 'prod'),
  CODE_PUSH_KEY_ANDROID: text(process.env.EXPO_PUBLIC_CODE_PUSH_KEY_ANDROID),
  CODE_PUSH_KEY_IOS: text(process.env.EXPO_PUBLIC_CODE_PUSH_KEY_IOS),
  /** If it is set, updates over the air must be signed with the private key that belongs to it. */
  CODE_PUSH_PUBLIC_KEY: text(process.env.EXPO_PUBLIC_CODE_PUSH_PUBLIC_KEY),
  APPS_FLYER_KEY: text(process.env.EXPO_PUBLIC_APPS_FLYER_KEY),
  DEFAULT_LAT: Number(process.env.EXPO_PUBLIC_DEFAULT_LAT || 24.694969),
  DEFAULT_LONG: Number(process.env.EXPO_PUBLIC_DEFAULT_LONG || 46.685123),
  CURRENT_VERSION_ANDROID: text(process.env.EXPO_PUBLIC_CURRENT_VERSION_ANDROID, '8.1'),
  CURRENT_VERSION_IOS: text(process.env.EXPO_PUBLIC_CURRENT_VERSION_IOS, '3.0'),
  ANDROIOD_GUID: text(process.env.EXPO_PUBLIC_ANDROIOD_GUID),
  IOS_GUID: text(process.env.EXPO_PUBLIC_IOS_GUID),
  ZOHO_APP_KEY_ANDROID: text(process.env.EXPO_PUBLIC_ZOHO_APP_KEY_ANDROID),
  ZOHO_ACCESS_KEY_ANDROID: text(process.env.EXPO_PUBLIC_ZOHO_ACCESS_KEY_ANDROID),
  ZOHO_APP_KEY_IOS: text(process.env.EXPO_PUBLIC_ZOHO_APP_KEY_IOS),
  ZOHO_ACCESS_KEY_IOS: text(process.env.EXPO_PUBLIC_ZOHO_ACCESS_KEY_IOS),
  HARDCODED_DRIVER_NUMBER: text(process.env.EXPO_PUBLIC_HARDCODED_DRIVER_NUMBER, '966500000000'),
  /** The environment in which the named analytics events are sent. */
  EventsEnabledTo: text(process.env.EXPO_PUBLIC_EVENTS_ENABLED_TO, 'prod'),

  /** Address of the service's web site: links below it open the app. */
  WEB_SITE: text(process.env.EXPO_PUBLIC_WEB_SITE, services).replace(/\/+$/, ''),
  /** Opens the chat with the support team outside the app. */
  SUPPORT_CHAT_LINK: text(process.env.EXPO_PUBLIC_SUPPORT_CHAT_LINK, 'whatsapp:966920000000'),
  /** The seller's details on invoices and waybills. */
  SELLER_VAT_NUMBER: text(process.env.EXPO_PUBLIC_SELLER_VAT_NUMBER, '300000000000003'),
  SELLER_CR_NUMBER: text(process.env.EXPO_PUBLIC_SELLER_CR_NUMBER, '1010000000'),
  SELLER_ADDRESS: text(process.env.EXPO_PUBLIC_SELLER_ADDRESS, 'King Fahd Road, Al Olaya, Riyadh 12211, Saudi Arabia'),
  SELLER_EMAIL: text(process.env.EXPO_PUBLIC_SELLER_EMAIL, 'support@tovrak.example'),
  /** Host of the object storage that holds `BUCKET`. */
  STORAGE_URL: text(process.env.EXPO_PUBLIC_STORAGE_URL, services),
  /** Host of the map web services (geocoding, place search, distances, directions). */
  MAPS_URL: text(process.env.EXPO_PUBLIC_MAPS_URL, services),
  /** Host to which pasted map links lead, without "www". Its address in one country counts too: "google.com.sa". */
  MAP_LINKS_HOST: text(process.env.EXPO_PUBLIC_MAP_LINKS_HOST, services.replace(/^https?:\/\/|:\d+$/g, '')),
  /** Returns the newest version in the phone's store. Without this address no update is ever required. */
  STORE_VERSION_URL: text(process.env.EXPO_PUBLIC_STORE_VERSION_URL),
  FACEBOOK_APP_ID: text(process.env.EXPO_PUBLIC_FACEBOOK_APP_ID),
  GOOGLE_WEB_CLIENT_ID: text(process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID),
  APP_STORE_ID: text(process.env.EXPO_PUBLIC_APP_STORE_ID),
  /** The app's web pages in the stores: a phone opens them in its store app. */
  APP_STORE_PAGE: text(process.env.EXPO_PUBLIC_APP_STORE_PAGE, `${services}/store/ios`),
  PLAY_STORE_PAGE: text(process.env.EXPO_PUBLIC_PLAY_STORE_PAGE, `${services}/store/android`),
}

export type BaseKey = Extract<keyof typeof config, `BASE_API_${string}`>
