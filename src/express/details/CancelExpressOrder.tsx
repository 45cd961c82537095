import { type Routes, useParams } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { tText } from '#/core/translations'
import { expressApi } from '#/express/api'
import { ScheduleCard } from '#/express/details/ScheduleCard'
import { Subject } from '#/orders/help/Subject'
import { useCancelling } from '#/orders/help/useCancelling'
import { BoxLines, Divider, RouteLines } from '#/orders/OrderCard'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { Loader } from '#/ui/Loader'
import { Screen } from '#/ui/Screen'
import { colors } from '#/ui/theme'

/** Shows a shipment once more, with the button that cancels it. */
export default function CancelExpressOrder() {
  const { order, ...cancelled } = useParams('CancelExpressOrder')
  return order ? <Cancellation order={order} {...cancelled} /> : <Loader />
}

type CancellationProps = Routes['CancelExpressOrder'] & { order: OrderRecord }

function Cancellation({ order, label, subject, driverID }: CancellationProps) {
  // Always 1, since a shipment is cancelled as a whole, however many drivers carry it.
  const { isClicked, cancelOrderHandler } = useCancelling({ order, subject, driverID, driverCount: 1 })
  const onCancel = () => void cancelOrderHandler(expressApi.userCancellationOfPacket)
  return (
    <Screen
      footer={<FullButton text={tText(label)} loading={isClicked} onPress={onCancel} color={colors.DANGER} />}
      style={{ gap: 12 }}
    >
      <Subject subject={subject} />
      <ScheduleCard {...order} />
      <Card style={{ gap: 8 }}>
        <RouteLines {...order} />
        <Divider />
        <BoxLines {...order} />
      </Card>
    </Screen>
  )
}
