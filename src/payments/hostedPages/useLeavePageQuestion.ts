import { useEffect, useEffectEvent } from 'react'
import { useGoBack } from '#/core/navigation'
import { t } from '#/core/translations'
import { onBackKey } from '#/platform/app'
import { dialog } from '#/platform/dialog'

/** A page of the payment service is not left by accident: the header's button and the back key ask first. */
export function useLeavePageQuestion() {
  const leave = useGoBack()
  const goBack = () =>
    dialog(t('Note'), t('Are_you_sure_you_want_to_go_back'), [
      { text: t('No'), style: 'cancel' },
      { text: t('Yes'), onPress: leave },
    ])
  const onBack = useEffectEvent(() => {
    goBack()
    return true
  })
  useEffect(() => onBackKey(onBack), [])
  return goBack
}
