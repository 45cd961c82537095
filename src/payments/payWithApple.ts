import { type ApiReply, whileHere } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { applePay } from '#/platform/applePay'

export type AppleBill = { merchantId: string; amount: number | string }

/**
 * Asks the payer on his iPhone, gives the token to the service, and tells Apple's sheet how it went. Answers with the
 * service's reply, or with nothing where the payer turned back or cannot pay so.
 */
export async function payWithApple<Reply extends ApiReply<unknown>>(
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
