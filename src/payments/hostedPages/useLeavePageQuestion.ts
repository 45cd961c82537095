import { useStayOnScreen } from '#/core/navigation'
import { t } from '#/core/translations'
import { dialog } from '#/platform/dialog'

/**
 * Asks the customer before he leaves a page of the payment service. If the page has reported its result, he stays until
 * the app closes the page, even if he was just answering the question.
 */
export const useLeavePageQuestion = (hasEnded: () => boolean, isNeeded = true) =>
  useStayOnScreen(isNeeded, (leave) => {
    if (hasEnded()) return
    dialog(t('Note'), t('Are_you_sure_you_want_to_go_back'), [
      { text: t('No'), style: 'cancel' },
      { text: t('Yes'), onPress: () => hasEnded() || leave() },
    ])
  })
