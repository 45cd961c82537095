import { memo } from 'react'
import { View } from 'react-native'
import bell from '#/assets/images/noNotices.png'
import { showError } from '#/core/DropDownHolder'
import type { NotificationRecord } from '#/core/records'
import { useLoad } from '#/core/screen'
import { customerID, signedInUser } from '#/core/session'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { notificationsApi } from '#/notifications/api'
import { notificationTypes } from '#/notifications/liveEvents'
import { changeNotices, readNotices, withKeys } from '#/notifications/notices'
import { OrderExpiredNotification } from '#/notifications/OrderExpiredNotification'
import { OrderNotification } from '#/notifications/OrderNotification'
import { PlainNotification } from '#/notifications/PlainNotification'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'
import { TextButton } from '#/ui/TextButton'
import { colors } from '#/ui/theme'

/** The customer's notifications, newest first. Live events add new ones on top, unless the list is empty. */
export default function NotificationScreen() {
  const held = useStore((state) => state.notifications.notifications)
  const notifications = signedInUser() ? held : []
  const readAll = () => {
    // Read at each request: a guest may sign in while another screen covers this one.
    const userID = signedInUser()
    return userID ? readNotices(userID) : undefined
  }
  const { isLoading, reload } = useLoad(readAll, { onReturn: true })
  const [isClicked, run] = useBusy()

  const clearAllNotifications = () =>
    run(async () => {
      const reply = await notificationsApi.clearall({ userID: customerID() })
      if (!reply.success) return showError(reply.error)
      changeNotices((notices) => notices.filter(({ type }) => type === notificationTypes.ALL_USERS))
    })

  return (
    <Screen
      scrolls={false}
      header={
        <HeaderBackBtn
          title={t('Notification')}
          end={
            !!notifications?.length && (
              <TextButton text={t('Clear_All')} loading={isClicked} onPress={() => void clearAllNotifications()} />
            )
          }
        />
      }
    >
      <DayList
        sections={notifications && [{ title: '', data: withKeys(notifications) }]}
        keyOf={({ key }) => key}
        renderRow={({ notice }) => <Notification notice={notice} />}
        isLoading={isLoading && !notifications}
        onRefresh={notifications ? undefined : reload}
        empty={
          <PageState
            picture={bell}
            heading={t('No_notifications_yet')}
            text={t('Sit_back_and_relax_We_will_notify_when_you_get_a_notification')}
          />
        }
        style={{ paddingTop: 16 }}
      />
    </Screen>
  )
}

/** Draws a notification according to its type. One type takes two cards. */
const Notification = memo(({ notice }: { notice: NotificationRecord }) => {
  switch (notice.type) {
    case notificationTypes.TRIP_ACCEPTED:
    case notificationTypes.TRIP_COMPLETED:
      return <OrderNotification data={notice} icon="check-circle" iconColor={colors.PRIMARY_GREEN} />
    case notificationTypes.USER_SUSPENDED_NOTIFICATION:
    case notificationTypes.USER_ALERT_NOTIFICATION:
      return (
        <View style={{ gap: 12 }}>
          <PlainNotification data={notice} />
          <OrderNotification
            data={notice}
            icon="cancel"
            iconColor={colors.ERROR}
            msg={t('You_have_cancelled_the_order')}
          />
        </View>
      )
    case notificationTypes.USER_NOTIFICATION_BEFORE_PICKUP_TIME:
      return <OrderExpiredNotification data={notice} />
    default:
      return <PlainNotification data={notice} />
  }
})
