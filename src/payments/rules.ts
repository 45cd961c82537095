import { riyals } from '#/core/money'

/**
 * How an order, a contract or a shipment is paid: one mode, the wallet, or both. The wallet pays what it can beside
 * another mode, or everything alone; the service computes the parts.
 */

/** A saved card is named by its last digits. */
export type PaymentMode = 'PayAfterDelivery' | 'credit' | 'applepay' | 'stcpay' | (string & {})

export type PaymentChoice = { mode: PaymentMode | null; isWallet: boolean; cvv: string | null }
export type Bill = { total: number; balance: number }

export const nothingChosen: PaymentChoice = { mode: null, isWallet: false, cvv: null }

/** Modes that take no part of the wallet. */
const isWhole = (mode: PaymentMode | null) => mode === 'PayAfterDelivery' || mode === 'credit'
export const isCard = (mode: PaymentMode | null): mode is string =>
  mode !== null && !isWhole(mode) && mode !== 'applepay' && mode !== 'stcpay'

/** A mode that is chosen again starts afresh: its code is emptied. */
export const chooseMode = (mode: PaymentMode, { total, balance }: Bill): PaymentChoice => ({
  mode,
  isWallet: !isWhole(mode) && balance > 0 && balance < total,
  cvv: null,
})

export const canSwitchWallet = ({ mode }: PaymentChoice, { total, balance }: Bill) =>
  balance > 0 && (balance >= total || !isWhole(mode))

/** A wallet that covers the total pays alone or not at all; a card's code goes with its card. */
export function switchWallet(choice: PaymentChoice, bill: Bill): PaymentChoice {
  if (!canSwitchWallet(choice, bill)) return choice
  const others = bill.balance >= bill.total ? nothingChosen : choice
  return { ...others, isWallet: !choice.isWallet }
}

/** Total or balance have changed: a wallet that covers all stands beside no other mode, and an empty one pays nothing. */
export const settleChoice = (choice: PaymentChoice, { total, balance }: Bill): PaymentChoice =>
  choice.isWallet && (balance <= 0 || (choice.mode !== null && balance >= total))
    ? { ...choice, isWallet: false }
    : choice

type Problem = 'nothing chosen' | 'code missing'

/** What keeps this choice from being paid; cards ask for so many digits of their code. */
export function problemOf({ mode, isWallet, cvv }: PaymentChoice, cvvDigits: number): Problem | undefined {
  if (mode === null) return isWallet ? undefined : 'nothing chosen'
  return isCard(mode) && (cvv ?? '').length < cvvDigits ? 'code missing' : undefined
}

/** The choice as an order carries it: `["1234", "wallet"]`. */
export const paymentModeList = ({ mode, isWallet }: PaymentChoice) => [
  ...(mode === null ? [] : [mode]),
  ...(isWallet ? ['wallet'] : []),
]

/** What is left for the other mode once the wallet has paid its part. */
export const amountBesideWallet = ({ isWallet }: PaymentChoice, { total, balance }: Bill) =>
  riyals(total, isWallet ? -balance : 0)
