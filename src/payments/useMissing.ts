import { useEffect, useEffectEvent, useState } from 'react'
import type { ApiReply } from '#/core/client'

/**
 * What the app reads as it starts may be lost on the way. Whoever shows it asks for it as long as it is missing:
 *
 *   const wallet = useMissing(balance === null, () => getWalletBalance(userID))
 */
export function useMissing(isMissing: boolean, ask: () => Promise<ApiReply<unknown> | undefined>) {
  const [hasFailed, setHasFailed] = useState(false)
  const askAgain = async () => {
    setHasFailed(false)
    const reply = await ask()
    setHasFailed(!reply?.success)
  }
  const onMissing = useEffectEvent(() => void askAgain())
  useEffect(() => {
    if (isMissing) onMissing()
  }, [isMissing])
  return { hasFailed, askAgain: () => void askAgain() }
}
