import { whileHere } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { rounded } from '#/core/money'
import { applePay } from '#/platform/applePay'

export type AppleBill = {
  merchantId: string
  amount: number | string
  /** Told to a customer whose phone has no Apple Pay. */
  notAvailable?: string
}

/** After 30 seconds without a result, an iPhone says that the payment has failed. The sheet closes before. */
const patienceMs = 25_000

/**
 * Opens Apple's payment sheet, sends the payment with the token from that sheet, and shows the result there too, if one
 * comes. Returns the service's reply, or undefined if nothing was sent: the customer has cancelled, or this phone has no
 * Apple Pay.
 */
export async function payWithApple<Reply extends { success?: unknown; error?: unknown }>(
  { merchantId, amount, notAvailable = 'No Apple Pay available' }: AppleBill,
  send: (token: object) => Promise<Reply>,
): Promise<Reply | undefined> {
  if (!(await applePay.isAvailable())) {
    DropDownHolder.alert('warn', notAvailable)
    return undefined
  }
  const payment = await whileHere(
    applePay.pay({ merchantId, label: 'Tovrak Payments', amount: String(rounded(amount)) }),
  )
  if (!payment) return undefined
  const reply = send(payment.token)
  const late = new Promise<undefined>((resolve) => setTimeout(resolve, patienceMs))
  const inTime = await Promise.race([reply, late])
  await payment.complete(inTime?.success ? 'success' : inTime?.error ? 'fail' : undefined)
  return reply
}
