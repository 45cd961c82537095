import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { readMissed } from '#/core/load'
import type { LocationEntry, OrderRecord } from '#/core/records'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { digitsPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'
import type { Rules } from '#/core/validate'
import { expressApi } from '#/express/api'
import { ConsigneeFields } from '#/express/ConsigneeFields'
import type { consigneeRules, newConsigneeRules } from '#/express/consignee'
import { changeOrder } from '#/orders/details/useOrder'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'

/** The fields of the form: a name and a number for each delivery point, counted from 1. */
type Fields<Value> = Record<`name${number}` | `mobileNumber${number}`, Value>

const perPoint = <Value,>(
  points: LocationEntry[],
  valuesOf: (point: LocationEntry) => { name: Value; mobileNumber: Value },
): Fields<Value> =>
  Object.fromEntries(
    points.flatMap((point, index) =>
      Object.entries(valuesOf(point)).map(([field, value]) => [`${field}${index + 1}`, value]),
    ),
  )

const consigneesOf = ({ targetLocation }: OrderRecord) =>
  perPoint(targetLocation, ({ responsiblePersonName = null, mobileNumber = null }) => ({
    name: responsiblePersonName,
    mobileNumber,
  }))

type ConsigneeCardProps = {
  order: OrderRecord
  rules: typeof consigneeRules | typeof newConsigneeRules
}

/** Lets the customer change who receives the boxes. */
export function ConsigneeCard({ order, rules }: ConsigneeCardProps) {
  const { orderID, targetLocation } = order
  const [isOpen, setIsOpen] = useState(false)
  const [isCalled, run] = useBusy()
  const form = useMarkedForm(
    consigneesOf(order),
    perPoint<unknown>(targetLocation, () => rules) as Rules<Fields<string | null>>,
    perPoint(targetLocation, () => ({ name: /./, mobileNumber: digitsPattern })),
  )

  const openConsigneeDetails = () => {
    form.fill(consigneesOf(order))
    setIsOpen(true)
  }

  const receiverInfoValidation = () => {
    if (form.validation()) void run(updateReceiverInfoAPI, showServerIssue)
  }

  const updateReceiverInfoAPI = async () => {
    const values = form.values()
    const ofPoints = (field: 'name' | 'mobileNumber') =>
      Object.fromEntries(
        targetLocation.map((_, index) => [`deliveryLocation${index + 1}`, values[`${field}${index + 1}`] ?? '']),
      )
    const reply = await expressApi.addMobileNumberInOrdersForPackets({
      orderID,
      userID: customerID(),
      mobileNumber: ofPoints('mobileNumber'),
      nameForPickupAndDelivery: ofPoints('name'),
    })
    if (!reply.success) {
      showError(reply.error)
      // The shipment may be delivered already, if its live event was lost. Once reloaded, its page closes this sheet.
      return readMissed()
    }
    changeOrder(orderID, (order) => ({
      ...order,
      targetLocation: order.targetLocation.map((point, index) => ({
        ...point,
        responsiblePersonName: values[`name${index + 1}`] ?? undefined,
        mobileNumber: values[`mobileNumber${index + 1}`] ?? undefined,
      })),
    }))
    // What was typed while the request ran is not saved yet.
    if (form.values() === values) setIsOpen(false)
    DropDownHolder.alert('success', t('Details_Updated_successfully'))
  }

  return (
    <Card style={styles.card}>
      <Text font="medium" style={{ flex: 1 }}>
        {t('Consignee_Information')}
      </Text>
      <TextButton text={t('Edit')} onPress={openConsigneeDetails} />
      <Sheet
        open={isOpen}
        onClose={() => setIsOpen(false)}
        locked={isCalled}
        title={t('Consignee_Information')}
        footer={<FullButton text={t('confirm')} loading={isCalled} onPress={receiverInfoValidation} />}
      >
        <View style={styles.form}>
          {targetLocation.map(({ lat, long }, index) => (
            <ConsigneeFields
              key={`${lat},${long}`}
              form={form}
              name={`name${index + 1}`}
              mobileNumber={`mobileNumber${index + 1}`}
              autoFocus={index === 0}
            />
          ))}
        </View>
      </Sheet>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', paddingVertical: 4 },
  form: { gap: 12 },
})
