import type { LoginData } from '#/auth/api'
import { CodeStep } from '#/auth/GuestSignIn/CodeStep'
import { NumberStep } from '#/auth/GuestSignIn/NumberStep'
import { SkipLoginLoading } from '#/auth/GuestSignIn/SkipLoginLoading'
import { useScreenState } from '#/core/screen'
import { t } from '#/core/translations'
import { Sheet } from '#/ui/Sheet'

type LoginInSkipProps = {
  open: boolean
  /**
   * Asks the opener to hide the sheet and to move to the tree of the account's kind: see `useGuestSignIn`.
   * `isLoggedIn` says that he closed it himself while his account was still being loaded.
   */
  close: (isLoggedIn?: boolean, isIndividual?: boolean | 'skip') => void
}

type State = {
  loginData: LoginData | null
  isLoddedIn: boolean
  isBlocked: boolean
  isIndividual: boolean | 'skip'
}

const initial: State = { loginData: null, isLoddedIn: false, isBlocked: false, isIndividual: 'skip' }

/** Signs a guest in without leaving the screen: his number, the code, and then his account is loaded. */
export function LoginInSkip({ open, close }: LoginInSkipProps) {
  const [{ loginData, isLoddedIn, isBlocked }, set, now] = useScreenState(initial)

  const dismiss = () => {
    const { isLoddedIn, isIndividual } = now()
    set(initial)
    close(isLoddedIn, isIndividual)
  }

  return (
    <Sheet open={open} onClose={dismiss} locked={isBlocked} title={titleOf({ loginData, isLoddedIn, isBlocked })}>
      {isLoddedIn ? (
        <SkipLoginLoading
          initialCallsCallBack={() => set(initial)}
          // A dismissed sheet stands at its first step again: nothing may lock it there.
          userBlockedCallBack={(isBlocked) => now().isLoddedIn && set({ isBlocked })}
          close={() => close(undefined, now().isIndividual)}
        />
      ) : loginData ? (
        <CodeStep
          loginData={loginData}
          loginCallBack={(isLoddedIn, isIndividual) => set({ isLoddedIn, isIndividual })}
        />
      ) : (
        <NumberStep onCode={(loginData) => set({ loginData })} />
      )}
    </Sheet>
  )
}

function titleOf({ loginData, isLoddedIn, isBlocked }: Omit<State, 'isIndividual'>) {
  if (isBlocked) return t('Your_account_has_been_blocked')
  if (isLoddedIn) return t('logging_in')
  return loginData ? t('Enter_otp') : t('sign_in')
}
