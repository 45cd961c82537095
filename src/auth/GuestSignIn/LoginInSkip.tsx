import type { LoginData } from '#/auth/api'
import { CodeStep } from '#/auth/GuestSignIn/CodeStep'
import { NumberStep } from '#/auth/GuestSignIn/NumberStep'
import { SkipLoginLoading } from '#/auth/GuestSignIn/SkipLoginLoading'
import type { UserRecord } from '#/core/records'
import { isBlocked } from '#/core/rights'
import { useScreenState } from '#/core/screen'
import { treeOf } from '#/core/session'
import { t } from '#/core/translations'
import { BlockedPanel } from '#/home/BlockedPanel'
import { Sheet } from '#/ui/Sheet'

type LoginInSkipProps = {
  open: boolean
  /** Hides the sheet and, for an individual or a partner, opens the home screen: see `useGuestSignIn`. */
  close: (isIndividual: boolean) => void
}

const initial = { loginData: null as LoginData | null, user: null as UserRecord | null }

/** Signs a guest in on the current screen: asks for the mobile number, then for the code, and loads the account. */
export function LoginInSkip({ open, close }: LoginInSkipProps) {
  const [{ loginData, user }, set, now] = useScreenState(initial)

  const leave = () => {
    const { user } = now()
    close(!!user && treeOf(user.registeredAs) === 'AppStack')
  }

  const dismiss = () => {
    leave()
    set(initial)
  }

  const title = titleOf({ loginData, user })
  const isStopped = !!user && isBlocked(user)
  return (
    // The panel shows that the account is blocked, so a title would say it twice.
    <Sheet open={open} onClose={dismiss} {...(isStopped ? { label: title } : { title })}>
      {isStopped ? (
        <BlockedPanel />
      ) : user ? (
        <SkipLoginLoading user={user} close={leave} />
      ) : loginData ? (
        <CodeStep loginData={loginData} loginCallBack={(user) => set({ user })} />
      ) : (
        <NumberStep onCode={(loginData) => set({ loginData })} />
      )}
    </Sheet>
  )
}

function titleOf({ loginData, user }: typeof initial) {
  if (user) return t(isBlocked(user) ? 'Your_account_has_been_blocked' : 'logging_in')
  return loginData ? t('Enter_otp') : t('sign_in')
}
