import { StyleSheet, View } from 'react-native'
import { truckTypeOf } from '#/booking/trucks'
import { showError } from '#/core/DropDownHolder'
import type { NotificationRecord } from '#/core/records'
import { useLoad, useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { ClearButton } from '#/notifications/ClearButton'
import { ordersApi, type TrucksCountDetails } from '#/orders/api'
import { cancelDrivers } from '#/orders/cancelDrivers'
import { useOrderNews } from '#/orders/details/useOrderNews'
import { LateActions } from '#/orders/LateActions'
import { Divider, RouteLines } from '#/orders/OrderCard'
import { OrderTimeUpdate } from '#/orders/OrderTimeUpdate'
import { Card } from '#/ui/Card'
import { IconButton } from '#/ui/IconButton'
import { Loaded } from '#/ui/Loaded'
import { nameOf } from '#/ui/names'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { edge } from '#/ui/theme'

/**
 * Warns that an order still lacks drivers shortly before its pick-up. A press opens a sheet to change the time, or to
 * cancel the missing drivers.
 */
export function OrderExpiredNotification({ data }: { data: NotificationRecord }) {
  const { message, notificationID, orderID = '' } = data
  const trucks = useStore((state) => state.trucks)
  const [{ isOpen, isDateTimeModal, order }, set] = useScreenState({
    isOpen: false,
    isDateTimeModal: false,
    order: undefined as TrucksCountDetails | undefined,
  })
  const modalClose = () => set({ isOpen: false })

  return (
    <>
      <Card style={styles.card}>
        <Touchable onPress={() => set({ isOpen: true })} style={styles.message}>
          <Text>{message}</Text>
        </Touchable>
        <ClearButton notificationID={notificationID} />
      </Card>

      <Sheet open={isOpen} onClose={modalClose} from="left" label={message}>
        <MissingDrivers
          orderID={orderID}
          close={modalClose}
          changeTime={(order) => set({ isOpen: false, isDateTimeModal: true, order })}
        />
      </Sheet>
      <OrderTimeUpdate
        open={isDateTimeModal}
        close={() => set({ isDateTimeModal: false })}
        orderID={orderID}
        acceptedDrivers={order?.acceptedDriversCount}
        truck={{ timeGap: truckTypeOf(trucks, order)?.timeGap }}
      />
    </>
  )
}

type MissingDriversProps = {
  orderID: string
  close: () => void
  changeTime: (order: TrucksCountDetails) => void
}

function MissingDrivers({ orderID, close, changeTime }: MissingDriversProps) {
  const [isSubmit, run] = useBusy()
  const order = useLoad(() => ordersApi.getOrderDetailsToChangeTrucksCountByUser({ userID: customerID(), orderID }), {
    onReturn: true,
    onError: (error) => {
      close()
      showError(error)
    },
  })

  // A driver may accept while the customer reads.
  useOrderNews(orderID, order.catchUp)

  const cancel = ({ acceptedDriversCount }: TrucksCountDetails) =>
    run(async () => {
      if (await cancelDrivers({ orderID, acceptedDriversCount })) close()
      // The drivers may be cancelled although no success came back, so the order is read again.
      else await order.reload()
    })

  return (
    <View style={styles.sheet}>
      <IconButton icon="close" size={20} label={nameOf('close')} onPress={close} style={styles.cross} />
      <Loaded from={order}>
        {(details) => (
          <>
            <Text variant="heading" align="center">
              {details.remainingDriversCount === 0
                ? t('Order_Accepted')
                : `${t('Sorry_we_did_not_found')} ${details.remainingDriversCount}\u00a0${t(details.remainingDriversCount > 1 ? 'drivers' : 'driver')}`}
            </Text>
            <Divider />
            <Text font="medium">{`${t('order')} # ${orderID}`}</Text>
            <RouteLines {...details} />
            {details.remainingDriversCount !== 0 && (
              <LateActions
                orderID={orderID}
                onChangeTime={() => changeTime(details)}
                onCancel={() => void cancel(details)}
                cancelText={t(details.acceptedDriversCount > 0 ? 'Cancel_Remaining_Driver' : 'Cancel_Order')}
                loading={isSubmit}
              />
            )}
          </>
        )}
      </Loaded>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', minHeight: 60, padding: 0 },
  message: { flex: 1, minHeight: 60, justifyContent: 'center', paddingVertical: 12, paddingHorizontal: edge },
  sheet: { gap: 12 },
  cross: { alignSelf: 'flex-end', marginTop: -12, marginEnd: -12, marginBottom: -12 },
})
