import { StyleSheet, View } from 'react-native'
import phoneBook from '#/assets/images/phoneBook.png'
import { removeCountryCode } from '#/core/digits'
import type { OrderRecord } from '#/core/records'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { type Numbers, numberKeys, type SaveNumbers } from '#/orders/details/numbers'
import { useContactNumbers } from '#/orders/details/useContactNumbers'
import { Card } from '#/ui/Card'
import { ignoreDoubleTap } from '#/ui/DoubleTapGuard'
import { FullButton } from '#/ui/FullButton'
import { nameFrom, nameOf } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { Touchable } from '#/ui/Touchable'
import { colors, touchSize } from '#/ui/theme'

type ContactNumbersProps = {
  order: OrderRecord
  /** Opens a sheet that asks for the numbers, as after a booking. */
  isPopUp?: boolean
  /** Sends the numbers. A trip of a package has its own call for this. */
  save?: SaveNumbers
}

/** The numbers that the drivers call at each point of an order. */
export function ContactNumbers({
  order,
  isPopUp = false,
  save = orderDetailsApi.addMobileNumbersInOrders,
}: ContactNumbersProps) {
  const contacts = useContactNumbers(order, { isPopUp, save })
  const edit = () => {
    // "Save" appears where "Edit" was, and must not take the second press of a double tap.
    ignoreDoubleTap()
    contacts.edit()
  }
  const heading = t('Add_contact_number_of_responsible_persons')
  return (
    <Card style={{ gap: 12 }}>
      <Text variant="heading" align="center">
        {heading}
      </Text>
      <Fields order={order} contacts={contacts} numbers={contacts.numbers} isLocked={contacts.isLocked} />
      <FullButton
        outline
        text={t(contacts.isLocked ? 'Edit' : 'Save')}
        loading={contacts.isSaving}
        onPress={contacts.isLocked ? edit : contacts.submitReceiverNumber}
      />
      <Sheet
        open={contacts.isPopUpOpen}
        isUnasked
        onClose={contacts.closePopUp}
        onOutside={contacts.leavePopUp}
        from="left"
        label={heading}
        footer={
          <FullButton text={t('Submit')} loading={contacts.isSaving} onPress={contacts.submitReceiverNumberPopUp} />
        }
      >
        <Text variant="heading" align="center" style={{ paddingBottom: 12 }}>
          {heading}
        </Text>
        <Fields order={order} contacts={contacts} numbers={contacts.popUp} isLocked={false} />
      </Sheet>
    </Card>
  )
}

type FieldsProps = {
  order: OrderRecord
  contacts: ReturnType<typeof useContactNumbers>
  numbers: Partial<Numbers>
  isLocked: boolean
}

const Fields = ({ order, contacts, numbers, isLocked }: FieldsProps) =>
  numberKeys(order).map((field, index) => {
    const label = labels[Math.min(index, 2)]?.()
    return (
      <Row key={field} style={styles.row}>
        <View style={{ flex: 1 }}>
          {isLocked ? (
            <>
              <Text variant="label">{label}</Text>
              <Text ltr font="medium" color={colors.HEADING}>
                {removeCountryCode(numbers[field]) || '–'}
              </Text>
            </>
          ) : (
            <TextField
              kind="phone"
              autoFocus={index === 0}
              label={label}
              placeholder={t('Mobile_Number')}
              value={numbers[field] ?? ''}
              editable={!contacts.isSaving}
              onChangeText={(text) => contacts.mobileNumberHandler(field, text)}
            />
          )}
        </View>
        <Touchable
          darkens
          accessibilityLabel={nameFrom(nameOf('contacts'), label)}
          disabled={isLocked || contacts.isSaving}
          onPress={() => void contacts.selectContact(field)}
          style={[styles.book, isLocked && styles.locked]}
        >
          <Picture source={phoneBook} width={24} height={24} />
        </Touchable>
      </Row>
    )
  })

const labels = [
  () => t('Pickup_location_contact_number'),
  () => t('Recipient_mobile'),
  () => t('Recipient_mobile_2nd_delivery_Loc'),
]

const styles = StyleSheet.create({
  row: { alignItems: 'flex-end', justifyContent: 'space-between', paddingBottom: 8 },
  // As high as the field beside it.
  book: { width: touchSize, height: 50, alignItems: 'center', justifyContent: 'center' },
  locked: { opacity: 0.4 },
})
