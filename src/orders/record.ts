import { slotText } from '#/booking/timeSlots'
import { dateText } from '#/core/days'
import type { OrderRecord, PickupTime, RequestedOrder } from '#/core/records'
import { t } from '#/core/translations'

/** How every list and page shows an order. */

type OrderKind = 'express' | 'partial' | 'trip' | 'general'

/** The first that fits: an express shipment stays one, whatever else it holds. */
export function orderKind(order: RequestedOrder): OrderKind {
  if (order.type === 'packet') return 'express'
  if (!order.targetLocation) return 'partial'
  return order.tripID ? 'trip' : 'general'
}

/** The page on which a press on an order leads from each list. */
const pages = {
  requested: { express: 'RequestedExpressOrderDetails', truck: 'RequestedOrderDetailsScreen' },
  current: { express: 'CurrentExpressOrderDetails', truck: 'CurrentOrderDetailsScreen' },
  completed: { express: 'CompletedExpressOrderDetails', truck: 'CompleteOrderDetailsScreen' },
  cancelled: { express: 'ExpressCancellationCharges', truck: 'CancellationCharges' },
} as const

export const pageOf = (list: keyof typeof pages, { type }: OrderRecord) =>
  pages[list][type === 'packet' ? 'express' : 'truck']

/** "5-3-2024 8:30 AM - 8:40 AM" */
export const pickupText = ({ day, month, year, startTime, endTime }: PickupTime) =>
  `${dateText(new Date(year, month - 1, day), 'D-M-YYYY')}\u2002${slotText(`${startTime} - ${endTime}`)}`

type PaymentMark = 'applepay' | 'cash' | 'stcpay' | 'credit' | 'wallet' | 'mobile'

/** The one mark that stands for all modes of a payment. */
export function paymentMark(modes: string[] = []): PaymentMark {
  const found = (['applepay', 'cash', 'stcpay'] as const).find((mode) => modes.includes(mode))
  if (found) return found
  const [only] = modes
  return modes.length === 1 && (only === 'credit' || only === 'wallet') ? only : 'mobile'
}

/** What the modes are called. An order without any was paid online. */
export const paymentLabels = (modes: string[] | undefined) => modes?.map(paymentLabel) ?? [capitalised(t('online'))]

/** Whatever has no name of its own is a saved card's number. */
function paymentLabel(mode: string) {
  if (mode === 'stcpay') return t('STC_PAY').toUpperCase()
  if (mode === 'applepay') return capitalised(t('Apple_pay'))
  if (mode === 'PayAfterDelivery') return capitalised(t('pay_at_delivery'))
  return capitalised(t(mode === 'cash' || mode === 'wallet' || mode === 'credit' ? mode : 'card'))
}

const capitalised = (text: string) => text.replace(/(^|\s)\p{Ll}/gu, (letter) => letter.toUpperCase())
