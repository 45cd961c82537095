import { GoogleSignin, isErrorWithCode, statusCodes } from '@react-native-google-signin/google-signin'
import { config } from '#/core/config'
import type { GoogleAnswer } from '#/platform/types'

const failures: Record<string, 'cancelled' | 'inProgress' | 'notAvailable'> = {
  [statusCodes.SIGN_IN_CANCELLED]: 'cancelled',
  [statusCodes.IN_PROGRESS]: 'inProgress',
  [statusCodes.PLAY_SERVICES_NOT_AVAILABLE]: 'notAvailable',
}

const webClientId = config.GOOGLE_WEB_CLIENT_ID
/** Identifies the app by the service's web client, if the build has its id. */
const offline = webClientId ? { webClientId, offlineAccess: true } : {}

/** Signs out of Google again. Otherwise the next registration on this phone would take the same account unasked. */
async function forget() {
  await GoogleSignin.revokeAccess().catch(() => {})
  await GoogleSignin.signOut().catch(() => {})
}

export const googleSignIn = {
  /** Lets the customer choose one of his Google accounts. */
  async signIn(): Promise<GoogleAnswer> {
    try {
      GoogleSignin.configure({ scopes: ['email'], ...offline })
      await GoogleSignin.hasPlayServices()
      const answer = await GoogleSignin.signIn()
      if (answer.type !== 'success') return { status: 'cancelled' }
      void forget()
      return { status: 'signedIn', account: answer.data.user }
    } catch (failure) {
      if (!isErrorWithCode(failure)) throw failure
      return { status: failures[failure.code] ?? 'failed' }
    }
  },
}
