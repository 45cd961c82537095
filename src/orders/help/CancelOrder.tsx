import { useState } from 'react'
import { type Routes, useParams } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { t, tText } from '#/core/translations'
import { RouteBlock, TruckLine } from '#/orders/details/blocks'
import { Subject } from '#/orders/help/Subject'
import { useCancelling } from '#/orders/help/useCancelling'
import { Divider, PickupLine } from '#/orders/OrderCard'
import { PaymentMode } from '#/orders/PaymentMode'
import { isRefunded } from '#/orders/record'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { Loader } from '#/ui/Loader'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** Shows an order once more before it, or one of its drivers, is cancelled. */
export default function CancelOrder() {
  const { order, ...cancelled } = useParams('CancelOrder')
  return order ? <Cancellation order={order} {...cancelled} /> : <Loader />
}

type CancellationProps = Routes['CancelOrder'] & { order: OrderRecord }

function Cancellation({ order, type, label, ...cancelled }: CancellationProps) {
  const { subject } = cancelled
  const [isDriverModal, setIsDriverModal] = useState(false)
  const { isClicked, ...cancelling } = useCancelling({ order, ...cancelled })

  const choose = (cancel: () => Promise<void>) => {
    setIsDriverModal(false)
    void cancel()
  }
  const onCancel = () => (type === 'Cancel Driver' ? setIsDriverModal(true) : void cancelling.cancelOrderHandler())

  return (
    <Screen
      footer={<FullButton text={tText(label)} loading={isClicked} onPress={onCancel} color={colors.DANGER} />}
      style={{ gap: 12 }}
    >
      <Subject subject={subject} />
      <RouteBlock order={order} />
      <Card style={{ gap: 8 }}>
        <PickupLine {...order} />
        <TruckLine order={order} />
        <Divider />
        <Row>
          <Text variant="label">{`${t('Payment_Mode')}:`}</Text>
          <PaymentMode modes={order.paymentMode} separator=" - " />
        </Row>
      </Card>

      <Sheet open={isDriverModal} onClose={() => setIsDriverModal(false)} title={t('Cancel_Driver')}>
        <Choice
          text={t(isRefunded(order) ? 'Cancel_driver_and_Refund' : 'Cancel_Driver')}
          onPress={() => choose(cancelling.cancelDriverAndRefund)}
        />
        <Text variant="label" align="center" style={{ paddingVertical: 12, textTransform: 'uppercase' }}>
          {t('Or')}
        </Text>
        <Choice
          text={t('Cancel_driver_and_Search_for_another_driver')}
          onPress={() => choose(cancelling.cancelDriver)}
        />
      </Sheet>
    </Screen>
  )
}

const Choice = (button: { text: string; onPress: () => void }) => (
  <FullButton
    outline
    {...button}
    style={{ height: 56 }}
    textProps={{ size: 15, font: 'medium', rtl: { size: 16 }, numberOfLines: 2 }}
  />
)
