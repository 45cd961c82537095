import { useState } from 'react'
import { useOpenRoute } from '#/core/navigation'
import { getState } from '#/core/store'

type Options = {
  /** Where a partner's own way begins: opened beneath his tree, in place of the form he leaves. */
  partnerRoute?: 'HomeScreen' | 'TripsHomeScreen'
}

/**
 * Lets a guest sign in where an action needs an account:
 *
 *   const { isLogin, openLogin, closeLogin } = useGuestSignIn()
 *   <LoginInSkip open={isLogin} close={closeLogin} />
 *
 * Once he is in, an individual or a partner is taken to his own tree; a company stays in the one it is in.
 */
export function useGuestSignIn({ partnerRoute }: Options = {}) {
  const openRoute = useOpenRoute()
  const [isLogin, setIsLogin] = useState(false)

  const closeLogin = (isLoggedIn?: boolean, isIndividual: boolean | 'skip' = 'skip') => {
    if (!isLoggedIn) {
      setIsLogin(false)
      if (partnerRoute && getState().profile?.registeredAs === 'partner') openRoute(partnerRoute)
    }
    if (isIndividual === true) openRoute('AppStack')
    if (isIndividual === false) openRoute('AppStackCompany')
  }

  return { isLogin, openLogin: () => setIsLogin(true), closeLogin }
}
