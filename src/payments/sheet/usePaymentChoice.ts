import { useScreenState } from '#/core/screen'
import { useStore } from '#/core/store'
import { chooseMode, isCard, nothingChosen, type PaymentMode, settleChoice, switchWallet } from '#/payments/rules'

/**
 * Holds what the customer has chosen on the payment sheet. `total` is undefined until the price is known. An unknown
 * balance counts as 0, so that nothing is paid from the wallet.
 *
 *   payment.set({ mode: null })       clears the mode only
 *   payment.set(nothingChosen)        clears the mode, the wallet and the security code
 */
export function usePaymentChoice(total: number | undefined) {
  const balance = useStore((state) => state.payments.balance) ?? 0
  const cards = useStore((state) => state.payments.cardsList)
  const [state, set] = useScreenState(nothingChosen)
  /** The chosen card may have been deleted since, in the Wallet tab. */
  const isGone = isCard(state.mode) && cards?.every(({ cardNumber }) => cardNumber !== state.mode)
  const chosen = isGone ? nothingChosen : state
  const bill = { total: total ?? 0, balance }
  const choice = total === undefined ? chosen : settleChoice(chosen, bill)
  return {
    total,
    balance,
    choice,
    set,
    choose: (mode: PaymentMode) => set(chooseMode(mode, bill)),
    switchWallet: () => set(switchWallet(choice, bill)),
  }
}

export type Payment = ReturnType<typeof usePaymentChoice>
