import { useParams } from '#/core/navigation'
import { Receipt } from '#/orders/help/Receipt'
import { Screen } from '#/ui/Screen'

/** The charges and the refund of a cancelled shipment. */
export default function ExpressCancellationCharges() {
  return (
    <Screen>
      <Receipt {...useParams('ExpressCancellationCharges')} />
    </Screen>
  )
}
