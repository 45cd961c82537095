import { useRouteResult } from '#/core/navigation'
import type { CardPageResults } from '#/payments/hostedPages/results'

/**
 * Runs `handler` each time the customer returns to this screen, with the result of a payment page. The result is
 * undefined if there was no such page, or if he has left it. `PaymentScreen` only names the types: they are the same
 * for all screens.
 */
export const useCardPageResult = <Key extends keyof CardPageResults>(
  key: Key,
  handler: (result: CardPageResults[Key]) => void,
) => useRouteResult('PaymentScreen', [key], (results) => handler(results[key]))
