import { chooseAccount } from '#/platform/browser/AccountChooser'
import type { GoogleAnswer } from '#/platform/types'

export const googleSignIn = {
  async signIn(): Promise<GoogleAnswer> {
    const account = await chooseAccount()
    return account ? { status: 'signedIn', account } : { status: 'cancelled' }
  },
}
