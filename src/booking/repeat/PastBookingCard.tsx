import { memo, useState } from 'react'
import { Keyboard, StyleSheet } from 'react-native'
import type { PastBooking } from '#/booking/repeat/order'
import { DropDownHolder } from '#/core/DropDownHolder'
import { truckName } from '#/core/language'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { RouteLines } from '#/orders/OrderCard'
import { useOrderNaming } from '#/orders/useOrderNaming'
import { Card } from '#/ui/Card'
import { ignoreDoubleTap } from '#/ui/DoubleTapGuard'
import { FullButton } from '#/ui/FullButton'
import { Stepper } from '#/ui/form/Stepper'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { TextField } from '#/ui/TextField'

type PastBookingCardProps = {
  booking: PastBooking
  truckCount: number
  onCount: (orderID: string, truckCount: number) => void
  onSend: (booking: PastBooking) => Promise<void>
}

/** A past booking that can be sent again. The number of trucks can be changed. */
export const PastBookingCard = memo(function PastBookingCard({
  booking,
  truckCount,
  onCount,
  onSend,
}: PastBookingCardProps) {
  const { orderID, orderName, truckType, truckTypear, truckTypeurdu } = booking
  const [isClicked, run] = useBusy()
  return (
    <Card style={styles.card}>
      <BookingName booking={booking} />
      <Row apart>
        <Row style={styles.truck}>
          <Picture source={booking.logo} turns width={58} height={26} />
          <Text variant="label">{truckName({ name: truckType, namear: truckTypear, nameurdu: truckTypeurdu })}</Text>
        </Row>
        <Stepper
          about={orderName || orderID}
          count={truckCount}
          onLess={() => onCount(orderID, truckCount - 1)}
          onMore={() => onCount(orderID, truckCount + 1)}
          style={styles.count}
        />
      </Row>
      <RouteLines {...booking} />
      <FullButton
        text={t('Send_Request')}
        about={orderName || orderID}
        loading={isClicked}
        onPress={() => void run(() => onSend(booking))}
      />
    </Card>
  )
})

function BookingName({ booking: { orderID, orderName } }: Pick<PastBookingCardProps, 'booking'>) {
  const [isEdit, setIsEdit] = useState(false)
  /** Undefined until the customer types. */
  const [name, setName] = useState<string>()
  const [isNaming, addOrderName] = useOrderNaming(() => {
    setIsEdit(false)
    setName(undefined)
    Keyboard.dismiss()
  })

  const setOrderName = () => {
    if (name) void addOrderName(orderID, name)
    else DropDownHolder.alert('warn', '', t('Order_name_is_required'))
  }

  return isEdit ? (
    <Row>
      <TextField
        autoFocus
        placeholder={t('Name_to_your_Favourite_Booking')}
        value={name ?? orderName}
        editable={!isNaming}
        onChangeText={setName}
        onSubmitEditing={setOrderName}
        style={styles.name}
      />
      <TextButton text={t('Save')} loading={isNaming} onPress={setOrderName} />
    </Row>
  ) : (
    <Row apart>
      <Text variant="heading" numberOfLines={2} style={styles.name}>
        {orderName}
      </Text>
      <TextButton
        text={t(orderName ? 'Edit' : 'Add_Name')}
        about={orderName || orderID}
        onPress={() => {
          // "Save" appears where "Edit" was, and must not take the second press of a double tap.
          ignoreDoubleTap()
          setIsEdit(true)
        }}
      />
    </Row>
  )
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  // Its two lines are cut off at their box, and the dots below an Arabic "ي" reach further down.
  name: { flex: 1, paddingBottom: 2, marginBottom: -2 },
  truck: { flex: 1 },
  count: { width: 148 },
})
