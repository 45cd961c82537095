import { useState } from 'react'
import { enter } from '#/core/navigation'

/**
 * Lets a guest sign in where an action needs an account:
 *
 *   const { isLogin, openLogin, closeLogin } = useGuestSignIn()
 *   <LoginInSkip open={isLogin} close={closeLogin} />
 *
 * Individuals and partners then start at their own home screen. A company stays on the current screen, since guests and
 * companies use the same screens.
 */
export function useGuestSignIn() {
  const [isLogin, setIsLogin] = useState(false)
  const closeLogin = (isIndividual: boolean) => {
    setIsLogin(false)
    if (isIndividual) enter('AppStack')
  }
  return { isLogin, openLogin: () => setIsLogin(true), closeLogin }
}
