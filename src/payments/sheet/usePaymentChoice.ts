import { useScreenState } from '#/core/screen'
import { useStore } from '#/core/store'
import { chooseMode, nothingChosen, type PaymentMode, settleChoice, switchWallet } from '#/payments/rules'

/**
 * How the customer wants to pay, for as long as the screen lives. The total is undefined until it is known. As long as
 * nobody knows what is in the wallet, nothing is paid from it.
 *
 *   payment.set({ mode: null })       forgets the mode alone
 *   payment.set(nothingChosen)        forgets everything
 */
export function usePaymentChoice(total: number | undefined) {
  const balance = useStore((state) => state.payments.balance) ?? 0
  const [chosen, set] = useScreenState(nothingChosen)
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
