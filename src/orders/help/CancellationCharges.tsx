import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { Receipt } from '#/orders/help/Receipt'
import { Screen } from '#/ui/Screen'

/** The charges and the refund of a cancelled truck order. */
export default function CancellationCharges() {
  return (
    <Screen title={t('Cancellation_Charges')}>
      <Receipt {...useParams('CancellationCharges')} />
    </Screen>
  )
}
