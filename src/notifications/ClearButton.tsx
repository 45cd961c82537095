import { ActivityIndicator, View } from 'react-native'
import { showError } from '#/core/DropDownHolder'
import { customerID } from '#/core/session'
import { useBusy } from '#/core/useBusy'
import { notificationsApi } from '#/notifications/api'
import { dropNotice } from '#/notifications/notices'
import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { colors, touchSize } from '#/ui/theme'

/** Takes one notice out of the list. Each card has its own, so that several can go at once. */
export function ClearButton({ notificationID }: { notificationID: string }) {
  const [isClicked, run] = useBusy()

  const clearNotification = () =>
    run(async () => {
      const reply = await notificationsApi.clear({ userID: customerID(), notificationID })
      if (reply.success) dropNotice(notificationID)
      else showError(reply.error)
    })

  if (isClicked) {
    return (
      <View style={{ width: touchSize, height: touchSize, justifyContent: 'center' }}>
        <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />
      </View>
    )
  }
  return (
    <IconButton
      icon="highlight-off"
      label={nameOf('clear')}
      color={colors.MUTED_COLOR}
      onPress={() => void clearNotification()}
    />
  )
}
