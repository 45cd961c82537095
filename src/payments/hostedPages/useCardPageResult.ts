import { useRouteResult } from '#/core/navigation'
import type { CardPageResults } from '#/payments/hostedPages/results'

/**
 * What a hosted page has left for the screen that opened it, once on each return; nothing where the customer turned back.
 * Every screen that opens such a page takes the same results, whatever its route is called.
 */
export const useCardPageResult = <Key extends keyof CardPageResults>(
  key: Key,
  handler: (result: CardPageResults[Key]) => void,
) => useRouteResult('PaymentScreen', [key], (results) => handler(results[key]))
