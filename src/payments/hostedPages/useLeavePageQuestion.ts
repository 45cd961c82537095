import { useStayOnScreen } from '#/core/navigation'
import { t } from '#/core/translations'
import { dialog } from '#/platform/dialog'

/**
 * A page of the payment service is not left by accident: every way back asks first. What the page has reported counts,
 * also while the question is open.
 */
export const useLeavePageQuestion = (hasEnded: () => boolean, isNeeded = true) =>
  useStayOnScreen(isNeeded, (leave) => {
    if (hasEnded()) return
    dialog(t('Note'), t('Are_you_sure_you_want_to_go_back'), [
      { text: t('No'), style: 'cancel' },
      { text: t('Yes'), onPress: () => hasEnded() || leave() },
    ])
  })
