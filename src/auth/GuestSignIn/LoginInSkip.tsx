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
   * Asks the opener to hide the sheet and to move to the tree of the account's kind: see `useGuestSignIn`.
   * `isLoggedIn` says that he closed it himself while his account was still being loaded.
   */
  close: (isLoggedIn?: boolean, isIndividual?: boolean) => void
}

const initial = { loginData: null as LoginData | null, user: null as UserRecord | null, isBlocked: false }

/** Signs a guest in without leaving the screen: his number, the code, and then his account is loaded. */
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
          // A dismissed sheet stands at its first step again: nothing may lock it there.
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
