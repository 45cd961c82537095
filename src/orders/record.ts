import { hoursText } from '#/booking/timeSlots'
import { dateText } from '#/core/days'
import type { OrderRecord, PickupTime, RequestedOrder } from '#/core/records'
import { t } from '#/core/translations'

/** How lists and pages show an order. */

type OrderKind = 'express' | 'partial' | 'trip' | 'general'

/** The first kind that fits counts, so a shipment is always "express", whatever else it holds. */
export function orderKind(order: RequestedOrder): OrderKind {
  if (order.type === 'packet') return 'express'
  if (!order.targetLocation) return 'partial'
  return order.tripID ? 'trip' : 'general'
}

/** Whether a cancelled truck is refunded in money. A trip was paid with its package, and other orders may be unpaid. */
export const isRefunded = ({ tripID, finalPaymentMode }: Pick<OrderRecord, 'tripID' | 'finalPaymentMode'>) =>
  !tripID && finalPaymentMode !== 'PayAfterDelivery'

/** The page that opens when an order in one of the lists is pressed. */
const pages = {
  requested: { express: 'RequestedExpressOrderDetails', truck: 'RequestedOrderDetailsScreen' },
  current: { express: 'CurrentExpressOrderDetails', truck: 'CurrentOrderDetailsScreen' },
  completed: { express: 'CompletedExpressOrderDetails', truck: 'CompleteOrderDetailsScreen' },
  cancelled: { express: 'ExpressCancellationCharges', truck: 'CancellationCharges' },
} as const

export const pageOf = (list: keyof typeof pages, { type }: OrderRecord) =>
  pages[list][type === 'packet' ? 'express' : 'truck']

/** "5-3-2024 8:30 AM - 8:40 AM" */
export const pickupText = (pickup: PickupTime) =>
  `${dateText(new Date(pickup.year, pickup.month - 1, pickup.day), 'D-M-YYYY')}\u2002${hoursText(pickup)}`

type PaymentMark = 'applepay' | 'cash' | 'stcpay' | 'credit' | 'wallet' | 'mobile'

/** The icon that stands for all payment modes of an order. */
export function paymentMark(modes: string[] = []): PaymentMark {
  const found = (['applepay', 'cash', 'stcpay'] as const).find((mode) => modes.includes(mode))
  if (found) return found
  const [only] = modes
  return modes.length === 1 && (only === 'credit' || only === 'wallet') ? only : 'mobile'
}

/** The names of the payment modes. An order without any was paid online. */
export const paymentLabels = (modes: string[] = []) =>
  modes.length > 0 ? modes.map(paymentLabel) : [capitalised(t('online'))]

/** A mode without a name of its own is the number of a saved card. */
function paymentLabel(mode: string) {
  if (mode === 'stcpay') return t('STC_PAY').toUpperCase()
  if (mode === 'applepay') return capitalised(t('Apple_pay'))
  if (mode === 'PayAfterDelivery') return capitalised(t('pay_at_delivery'))
  return capitalised(t(mode === 'cash' || mode === 'wallet' || mode === 'credit' ? mode : 'card'))
}

const capitalised = (text: string) => text.replace(/(^|\s)\p{Ll}/gu, (letter) => letter.toUpperCase())
