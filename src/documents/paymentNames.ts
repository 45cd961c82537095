import { t } from '#/core/translations'

/** What the modes of a payment are called; a saved card stands among them by its number. */
export const paymentNames = (modes: string[]) =>
  modes.map((mode) => {
    if (mode === 'cash' || mode === 'wallet' || mode === 'credit') return t(mode)
    if (mode === 'stcpay') return t('STC_PAY')
    if (mode === 'applepay') return t('Apple_pay')
    return t(mode === 'PayAfterDelivery' ? 'pay_at_delivery' : 'card')
  })
