import { GoogleSignin, isErrorWithCode, statusCodes } from '@react-native-google-signin/google-signin'
import { config } from '#/core/config'
import type { GoogleAnswer } from '#/platform/types'

const failures: Record<string, 'cancelled' | 'inProgress' | 'notAvailable'> = {
  [statusCodes.SIGN_IN_CANCELLED]: 'cancelled',
  [statusCodes.IN_PROGRESS]: 'inProgress',
  [statusCodes.PLAY_SERVICES_NOT_AVAILABLE]: 'notAvailable',
}

const webClientId = config.GOOGLE_WEB_CLIENT_ID
/** Asked for in the name of the service's web client, where the build knows it. */
const offline = webClientId ? { webClientId, offlineAccess: true } : {}

/** Whoever registers next, be it after a refusal or on a phone that has changed hands, chooses an account anew. */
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
