import { whileHere } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { applePay } from '#/platform/applePay'

export type AppleBill = { merchantId: string; amount: number | string }

/**
 * Opens Apple's payment sheet, sends the payment with the token from that sheet, and shows the result there too. Returns
 * the service's reply, or undefined if nothing was sent: the customer has cancelled, or this phone has no Apple Pay.
 */
export async function payWithApple<Reply extends { success?: unknown }>(
  { merchantId, amount }: AppleBill,
  send: (token: object) => Promise<Reply>,
): Promise<Reply | undefined> {
  if (!(await applePay.isAvailable())) {
    DropDownHolder.alert('warn', 'No Apple Pay available')
    return undefined
  }
  const payment = await whileHere(applePay.pay({ merchantId, label: 'Tovrak Payments', amount: String(amount) }))
  if (!payment) return undefined
  const reply = await send(payment.token)
  await payment.complete(reply.success ? 'success' : 'fail')
  return reply
}
