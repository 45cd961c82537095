import type { LoginData } from '#/auth/api'
import { CodeStep } from '#/auth/GuestSignIn/CodeStep'
import { NumberStep } from '#/auth/GuestSignIn/NumberStep'
import { SkipLoginLoading } from '#/auth/GuestSignIn/SkipLoginLoading'
import type { UserRecord } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { treeOf } from '#/core/session'
import { t } from '#/core/translations'
import { Sheet } from '#/ui/Sheet'

type LoginInSkipProps = {
  open: boolean
  /**
   * Hides the sheet and, for an individual or a partner, opens the home screen: see `useGuestSignIn`. `isLoggedIn` is
   * true when the customer closed the sheet while the account was still loading.
   */
  close: (isLoggedIn?: boolean, isIndividual?: boolean) => void
}

const initial = { loginData: null as LoginData | null, user: null as UserRecord | null, isBlocked: false }

/** Signs a guest in on the current screen: asks for the mobile number, then for the code, and loads the account. */
export function LoginInSkip({ open, close }: LoginInSkipProps) {
  const [{ loginData, user, isBlocked }, set, now] = useScreenState(initial)

  const closeAs = (isLoggedIn: boolean) => {
    const { user } = now()
    close(isLoggedIn, user ? treeOf(user.registeredAs) === 'AppStack' : undefined)
  }

  const dismiss = () => {
    closeAs(now().user !== null)
    set(initial)
  }

  return (
    <Sheet open={open} onClose={dismiss} locked={isBlocked} title={titleOf({ loginData, user, isBlocked })}>
      {user ? (
        <SkipLoginLoading
          user={user}
          // The customer may have closed the sheet, which is then back at its first step and must not be locked.
          userBlockedCallBack={(isBlocked) => now().user && set({ isBlocked })}
          close={() => closeAs(false)}
        />
      ) : loginData ? (
        <CodeStep loginData={loginData} loginCallBack={(user) => set({ user })} />
      ) : (
        <NumberStep onCode={(loginData) => set({ loginData })} />
      )}
    </Sheet>
  )
}

function titleOf({ loginData, user, isBlocked }: typeof initial) {
  if (isBlocked) return t('Your_account_has_been_blocked')
  if (user) return t('logging_in')
  return loginData ? t('Enter_otp') : t('sign_in')
}
