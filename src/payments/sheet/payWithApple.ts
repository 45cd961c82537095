import type { ApiReply } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { applePay } from '#/platform/applePay'

/**
 * Asks the payer on his iPhone, gives the token to the service, and tells the phone's sheet how it went. Answers with
 * the service's reply, or with nothing where the payer turned back or cannot pay so. A lost connection throws.
 */
export async function payWithApple<Payload, Beside>(
  { merchantId, amount }: { merchantId: string; amount: number | string },
  send: (token: object) => Promise<ApiReply<Payload, Beside>>,
): Promise<ApiReply<Payload, Beside> | undefined> {
  if (!(await applePay.isAvailable())) {
    DropDownHolder.alert('warn', 'No Apple Pay available')
    return undefined
  }
  const payment = await applePay.pay({ merchantId, label: 'Tovrak Payments', amount: String(amount) })
  if (!payment) return undefined
  let reply: ApiReply<Payload, Beside> | undefined
  try {
    reply = await send(payment.token)
    return reply
  } finally {
    await payment.complete(reply?.success ? 'success' : 'fail')
  }
}
