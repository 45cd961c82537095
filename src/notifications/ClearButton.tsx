import { ActivityIndicator, View } from 'react-native'
import { showError } from '#/core/DropDownHolder'
import { customerID } from '#/core/session'
import { useBusy } from '#/core/useBusy'
import { notificationsApi } from '#/notifications/api'
import { dropNotice } from '#/notifications/notices'
import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { colors, touchSize } from '#/ui/theme'

/** Removes a notification. Each card has its own busy state, so that several can be removed at once. */
export function ClearButton({ notificationID }: { notificationID: string }) {
  const [isClicked, run] = useBusy()

  const clearNotification = () =>
    run(async () => {
      const reply = await notificationsApi.clear({ userID: customerID(), notificationID })
      if (!reply.success) return showError(reply.error)
      dropNotice(notificationID)
    })

  if (isClicked) {
    return (
      <View style={{ width: touchSize, height: touchSize, justifyContent: 'center' }}>
        <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />
      </View>
    )
  }
  return (
    <IconButton icon="highlight-off" label={nameOf('clear')} color={colors.MUTED_COLOR} onPress={clearNotification} />
  )
}
