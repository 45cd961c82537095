import { GoogleSignin } from '@react-native-google-signin/google-signin'
import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the module for the browser.
import { googleSignIn } from '#/platform/googleSignIn.ts'

vi.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: {
    configure() {},
    async hasPlayServices() {},
    signIn: async () => ({ type: 'success', data: { user: { name: 'Reem', email: 'reem@example.sa' } } }),
    revokeAccess: vi.fn(async () => Promise.reject(new Error('no connection'))),
    signOut: vi.fn(async () => null),
  },
  statusCodes: {},
  isErrorWithCode: () => false,
}))

it('lets go of a Google account as soon as it is known, whatever becomes of the registration', async () => {
  expect(await googleSignIn.signIn()).toMatchObject({ status: 'signedIn', account: { name: 'Reem' } })
  await vi.waitFor(() => expect(GoogleSignin.signOut).toHaveBeenCalledOnce())
  expect(GoogleSignin.revokeAccess).toHaveBeenCalledOnce()
})
