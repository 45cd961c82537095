import { useParams } from '#/core/navigation'
import { Receipt } from '#/orders/help/Receipt'
import { Screen } from '#/ui/Screen'

/** The same for a shipment. */
export default function ExpressCancellationCharges() {
  return (
    <Screen>
      <Receipt {...useParams('ExpressCancellationCharges')} />
    </Screen>
  )
}
