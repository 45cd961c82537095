import { existsSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

/** Android Studio reads no settings: it comes here without those of `.env`. */
const settings = fileURLToPath(new URL('.env', import.meta.url))
if (existsSync(settings)) process.loadEnvFile(settings)

/** Android finds the code of the support chat only in its maker's repository: without that address it is left out. */
export default {
  dependencies: {
    'react-native-zohosalesiq-mobilisten': { platforms: process.env.ZOHO_REPOSITORY ? {} : { android: null } },
  },
}
