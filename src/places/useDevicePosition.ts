import { useCallback, useState } from 'react'
import { whileHere } from '#/core/client'
import { t } from '#/core/translations'
import { dialog } from '#/platform/dialog'
import { phone } from '#/platform/phone'
import { currentPosition } from '#/platform/position'
import type { Position } from '#/platform/types'

const codes = { refused: 1, off: 2, late: 3 }

export type PositionNotice = 'gps' | 'permission'

type Read = {
  /** Whether the customer has pressed a button for it. Without a press only a time-out is reported. */
  isAsked: boolean
  onRetry: () => void
}

/** Reads the phone's position; undefined if that fails. `PositionNotices` explains the failure. */
export function useDevicePosition() {
  const [notice, setNotice] = useState<PositionNotice>()

  const read = useCallback(async ({ isAsked, onRetry }: Read): Promise<Position | undefined> => {
    try {
      return await whileHere(currentPosition())
    } catch (error) {
      const { code } = error as { code?: number }
      if (code === codes.late) {
        dialog(t('Note'), t('Sorry_Location_request_timed_out'), [{ text: t('Retry'), onPress: onRetry }])
      } else if (isAsked && code === codes.refused) setNotice('permission')
      else if (isAsked && code === codes.off) {
        if (phone.os === 'ios') setNotice('gps')
        else dialog(t('Note'), t('Kindly_turn_on_the_GPS'), [{ text: t('ok') }])
      }
      return undefined
    }
  }, [])

  const closeNotice = useCallback(() => setNotice(undefined), [])
  return { read, notice, closeNotice }
}
