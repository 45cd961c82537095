import { useNavigation } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { whileHere } from '#/core/client'
import { t } from '#/core/translations'
import { dialog } from '#/platform/dialog'
import { phone } from '#/platform/phone'
import type { Position } from '#/platform/types'

const codes = { refused: 1, off: 2, late: 3 }

export type PositionNotice = 'gps' | 'permission'

type Read = {
  /** Whether the customer still waits for it. Otherwise he is not told of a failure. */
  isWanted?: () => boolean
  onRetry: () => void
}

/**
 * Waits for a position that the customer has asked for; undefined if the phone finds none. An alert or `PositionNotices`
 * tells him why, unless he has gone to another screen.
 */
export function useDevicePosition() {
  const navigation = useNavigation()
  const [notice, setNotice] = useState<PositionNotice>()

  const read = async (position: Promise<Position>, { isWanted = () => true, onRetry }: Read) => {
    try {
      return await whileHere(position)
    } catch (error) {
      if (isWanted() && navigation.isFocused()) explain((error as { code?: number }).code, onRetry)
      return undefined
    }
  }

  const explain = (code: number | undefined, onRetry: () => void) => {
    if (code === codes.refused) setNotice('permission')
    else if (code === codes.off && phone.os === 'ios') setNotice('gps')
    else if (code === codes.off) dialog(t('Note'), t('Kindly_turn_on_the_GPS'), [{ text: t('ok') }])
    else if (code === codes.late)
      dialog(t('Note'), t('Sorry_Location_request_timed_out'), [
        { text: t('Cancel') },
        { text: t('Retry'), onPress: () => navigation.isFocused() && onRetry() },
      ])
  }

  const closeNotice = useCallback(() => setNotice(undefined), [])
  return { read, notice, closeNotice }
}
