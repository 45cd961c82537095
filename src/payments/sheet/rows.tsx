import type { ReactNode } from 'react'
import applePay from '#/assets/images/applePay.png'
import credit from '#/assets/images/credit.png'
import type { Profile } from '#/core/records'
import { t } from '#/core/translations'
import type { PaymentMode } from '#/payments/rules'
import { phone } from '#/platform/phone'
import { Icon } from '#/ui/Icon'
import { Picture } from '#/ui/Picture'
import { colors } from '#/ui/theme'

/** A way to pay that only some screens offer. The functions below return a list with this row, or an empty one. */
export type PaymentRow = {
  mode: PaymentMode
  label: string
  picture: ReactNode
  disabled?: boolean
  /** A smaller line below the label. */
  note?: string
}

/**
 * The order service tells `eligibility` and `pendingOrders`, the number of unpaid orders. Without an eligibility there
 * is no row. With "false" the row is disabled until the customer has paid these orders.
 */
export function payAtDeliveryRow(eligibility: unknown, pendingOrders = 0): PaymentRow[] {
  if (eligibility === undefined || eligibility === null) return []
  const disabled = eligibility === 'false' && pendingOrders > 0
  return [
    {
      mode: 'PayAfterDelivery',
      label: t('pay_at_delivery'),
      picture: <Icon name="payments" size={20} color={colors.SECONDARY} />,
      disabled,
      note: disabled ? t('Not_Paid_Previous_order') : undefined,
    },
  ]
}

/** Only companies with a credit contract can pay by credit. */
export const creditRow = ({ registeredAs, creditBasedOrders }: Profile): PaymentRow[] =>
  registeredAs === 'company' && creditBasedOrders === 'yes'
    ? [{ mode: 'credit', label: t('credit'), picture: <Picture source={credit} width={18} height={18} /> }]
    : []

export const applePayRow = (): PaymentRow[] =>
  phone.os === 'ios'
    ? [{ mode: 'applepay', label: t('Apple_pay'), picture: <Picture source={applePay} width={44} height={20} /> }]
    : []
