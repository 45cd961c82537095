import { DropDownHolder } from '#/core/DropDownHolder'
import { type RouteName, useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { usePaying } from '#/payments/usePaying'

/** Pays for a top-up, then opens the wallet. */
export function useTopUpPayment(screen: RouteName, onRefused?: (error: string | undefined) => void) {
  const openRoute = useOpenRoute()
  return usePaying(screen, {
    purchase: 'topUps',
    successScreen: 'PaymentScreen',
    onPaid: () => {
      DropDownHolder.alert('success', t('Amount_added_to_your_wallet'))
      openRoute('PaymentScreen', { isAmountAdded: true })
    },
    onRefused,
  })
}
