import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { Receipt } from '#/orders/help/Receipt'
import { Screen } from '#/ui/Screen'

/** What a cancelled truck order was charged, and what came back. */
export default function CancellationCharges() {
  return (
    <Screen title={t('Cancellation_Charges')}>
      <Receipt {...useParams('CancellationCharges')} />
    </Screen>
  )
}
