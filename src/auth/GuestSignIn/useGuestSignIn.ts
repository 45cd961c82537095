import { useState } from 'react'
import { enter } from '#/core/navigation'

/**
 * Lets a guest sign in where an action needs an account:
 *
 *   const { isLogin, openLogin, closeLogin } = useGuestSignIn()
 *   <LoginInSkip open={isLogin} close={closeLogin} />
 *
 * Once he is in, an individual or a partner starts in his own tree. A company stays on the screen: it is in its tree.
 */
export function useGuestSignIn() {
  const [isLogin, setIsLogin] = useState(false)
  const closeLogin = (isLoggedIn?: boolean, isIndividual?: boolean) => {
    // A company's account goes on loading behind the closed sheet; for the others the whole screen goes.
    if (!isLoggedIn || isIndividual === false) setIsLogin(false)
    if (isIndividual === true) enter('AppStack')
  }
  return { isLogin, openLogin: () => setIsLogin(true), closeLogin }
}
