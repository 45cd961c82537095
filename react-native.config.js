import { existsSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

/** A build in Android Studio does not load the settings of `.env` by itself. */
const settings = fileURLToPath(new URL('.env', import.meta.url))
if (existsSync(settings)) process.loadEnvFile(settings)

/** The support chat's code for Android comes from its maker's repository. Without its address the chat is left out. */
export default {
  dependencies: {
    'react-native-zohosalesiq-mobilisten': { platforms: process.env.ZOHO_REPOSITORY ? {} : { android: null } },
  },
}
