import { useEffect, useEffectEvent, useState } from 'react'
import type { ApiReply } from '#/core/client'

/**
 * Loads data that the store lacks, because it was cleared or could not be loaded when the app started. A screen that
 * shows the data calls this hook:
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
