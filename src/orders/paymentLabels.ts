import { t } from '#/core/translations'

/** What the ways of paying of an order are called, on its cards, its pages and its papers. */
export const paymentLabels = (modes: string[]) =>
  modes.map((mode) => {
    if (mode === 'cash' || mode === 'wallet' || mode === 'credit') return t(mode)
    if (mode === 'stcpay') return t('STC_PAY')
    if (mode === 'applepay') return t('Apple_pay')
    // A saved card stands there by its number.
    return t(mode === 'PayAfterDelivery' ? 'pay_at_delivery' : 'card')
  })
