import { riyals } from '#/core/money'

/**
 * The rules of the payment sheet: the customer chooses one payment mode, the wallet, or both. With both, the wallet
 * pays as much as it holds and the mode pays the rest. The services compute the two parts.
 */

/** For a saved card, the mode is the card's last digits. */
export type PaymentMode = 'PayAfterDelivery' | 'credit' | 'applepay' | 'stcpay' | (string & {})

export type PaymentChoice = { mode: PaymentMode | null; isWallet: boolean; cvv: string | null }
/** The price, and the balance of the wallet. */
export type Bill = { total: number; balance: number }

export const nothingChosen: PaymentChoice = { mode: null, isWallet: false, cvv: null }

/** These modes pay the whole price, and cannot be combined with the wallet. */
const isWhole = (mode: PaymentMode | null) => mode === 'PayAfterDelivery' || mode === 'credit'
export const isCard = (mode: PaymentMode | null): mode is string =>
  mode !== null && !isWhole(mode) && mode !== 'applepay' && mode !== 'stcpay'

/** Chooses a mode. The wallet is switched on if it can pay a part, and a card's security code must be typed again. */
export const chooseMode = (mode: PaymentMode, { total, balance }: Bill): PaymentChoice => ({
  mode,
  isWallet: !isWhole(mode) && balance > 0 && balance < total,
  cvv: null,
})

export const canSwitchWallet = ({ mode }: PaymentChoice, { total, balance }: Bill) =>
  balance > 0 && (balance >= total || !isWhole(mode))

/** Switches the wallet on or off. A wallet that covers the price pays alone: the mode and its code are then cleared. */
export function switchWallet(choice: PaymentChoice, bill: Bill): PaymentChoice {
  if (!canSwitchWallet(choice, bill)) return choice
  const others = bill.balance >= bill.total ? nothingChosen : choice
  return { ...others, isWallet: !choice.isWallet }
}

/**
 * Corrects a choice after the price or the balance has changed: switches the wallet off if it is empty, or if it now
 * covers the price beside another mode.
 */
export const settleChoice = (choice: PaymentChoice, { total, balance }: Bill): PaymentChoice =>
  choice.isWallet && (balance <= 0 || (choice.mode !== null && balance >= total))
    ? { ...choice, isWallet: false }
    : choice

type Problem = 'nothing chosen' | 'code missing'

/** What the customer still has to enter. A card's security code needs at least `cvvDigits` digits. */
export function problemOf({ mode, isWallet, cvv }: PaymentChoice, cvvDigits: number): Problem | undefined {
  if (mode === null) return isWallet ? undefined : 'nothing chosen'
  return isCard(mode) && (cvv ?? '').length < cvvDigits ? 'code missing' : undefined
}

/** The choice as orders hold it: `["1234", "wallet"]`. */
export const paymentModeList = ({ mode, isWallet }: PaymentChoice) => [
  ...(mode === null ? [] : [mode]),
  ...(isWallet ? ['wallet'] : []),
]

/** The amount that the chosen mode pays, after the wallet has paid its part. */
export const amountBesideWallet = ({ isWallet }: PaymentChoice, { total, balance }: Bill) =>
  riyals(total, isWallet ? -balance : 0)
