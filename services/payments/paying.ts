import type { StcAuthorisation } from '#/booking/placement/api'
import type { StcPayDetails } from '#/booking/placement/order'
import { riyals } from '#/core/money'
import type { SavedCard } from '#/core/records'
import { isCard } from '#/payments/rules'
import { type Books, table } from '../books'
import { beside, type Context, type Pages, Refused, type WithBeside } from '../handlers'
import { addCardPage, bankPage } from '../site/cardPages'
import type { ServiceText } from '../texts'
import { type Bill, cards, walletPart } from './wallets'

/**
 * Checks payments: a card needs its CVV, a mada card also a code from the bank, and STC Pay a mobile number and a code.
 * The transactions are made in wallets.ts.
 */

type StcPayCode = Pick<StcPayDetails, 'mobileNumber' | 'otp' | 'otpReference'>
type BillToCheck = Bill & { cvv?: string | null; stcPayDetails?: StcPayCode }

/** Called after the check. In `agreed` the wallet's part is fixed, even if the balance has changed meanwhile. */
type Complete = (agreed: Bill) => Receipt

/** The text for the customer, and the id of the order if there is one. */
type Receipt = { success: ServiceText; orderID?: string }

type Answer = WithBeside<ServiceText, { orderID?: string; redirectLink?: string }>

/** With this CVV the bank refuses every payment. */
const refusedCvv = '000'

/** Card payments that the customer still has to confirm on the page of the bank. */
const bankQuestions = table(() => new Map<string, BankQuestion>())
type BankQuestion = {
  userID: string
  amount: number
  card: SavedCard
  code: string
  complete: () => Receipt
  /** The result, kept in case the answer is lost: the page can then ask again. */
  result?: Receipt | { error: Refused['error'] }
}

/**
 * Checks a payment, and then calls `complete`. If the bank has to confirm the payment first, returns the address of the
 * bank's page instead, and `complete` is called after the confirmation.
 */
export function charge(books: Books, { cvv, stcPayDetails, ...bill }: BillToCheck, complete: Complete): Answer {
  const mode = bill.paymentMode.find((one) => one !== 'wallet') ?? null
  const rest = mode === 'stcpay' ? confirmStcPay(books, stcPayDetails) : riyals(bill.amount, -walletPart(books, bill))
  const agreed = { ...bill, fromWallet: riyals(bill.amount, -rest) }
  if (isCard(mode)) {
    const card = cards(books)
      .get(bill.userID)
      ?.find(({ cardNumber }) => cardNumber === mode)
    if (!card) throw new Refused('This card is no longer saved.')
    if (!/^\d{3,4}$/.test(cvv ?? '')) throw new Refused('Please enter proper CVV')
    if (cvv === refusedCvv) throw new Refused('Your bank refused the payment.')
    if (card.cardType === 'MADA') {
      const id = books.token()
      const question = { userID: bill.userID, amount: rest, card, code: newCode(books) }
      bankQuestions(books).set(id, { ...question, complete: () => complete(agreed) })
      return beside('Your bank asks you to confirm the payment.', { redirectLink: `/pages/cardPayment/${id}` })
    }
  }
  const { success, ...more } = complete(agreed)
  return beside(success, more)
}

const newCode = (books: Books) => String(Math.floor(1000 + books.chance() * 9000))

const stcPayments = table(() => new Map<string, { mobileNumber: string; code: string; amount: number }>())

/** Sends the code for a payment by STC Pay. Every Saudi mobile number counts as registered. */
export function authoriseStcPay(
  books: Books,
  { sendText }: Context,
  { mobileNumber, amount }: { mobileNumber: string; amount: number },
) {
  if (!/^(966|0)?5\d{8}$/.test(mobileNumber)) throw new Refused('This number is not registered with STC Pay.')
  const [otpReference, code] = [books.nextID('OTP'), newCode(books)]
  stcPayments(books).set(otpReference, { mobileNumber, code, amount })
  sendText(mobileNumber, `${code} is your STC Pay code for a payment of SAR ${amount.toFixed(2)} to Tovrak.`)
  return { otpReference, stcPayPmtReference: books.nextID('STC') }
}

/** The wallet's part of a payment by Apple Pay, as the phone has calculated it: the rest is already confirmed there. */
export const besideApplePay = ({ wallet, walletAmount }: { wallet?: 'yes' | 'no'; walletAmount?: string | number }) =>
  wallet === 'yes' ? Number(walletAmount) : 0

/** Sends the STC Pay code for the part of a price that the wallet does not cover. */
export function askStcPay(
  books: Books,
  context: Context,
  { mobileNumber, userID, price, wallet }: { mobileNumber: string; userID: string; price: number; wallet: string },
): StcAuthorisation {
  const paymentMode = wallet === 'yes' ? ['wallet'] : []
  const amount = riyals(price, -walletPart(books, { userID, amount: price, paymentMode }))
  return { wallet, amount, ...authoriseStcPay(books, context, { mobileNumber, amount }) }
}

/** Checks the code of a payment by STC Pay, and returns the amount. */
export function confirmStcPay(books: Books, details: StcPayCode | undefined) {
  const asked = stcPayments(books).get(details?.otpReference ?? '')
  if (!asked || asked.mobileNumber !== details?.mobileNumber || asked.code !== details.otp)
    throw new Refused('Wrong code')
  stcPayments(books).delete(details.otpReference)
  return asked.amount
}

const isSameCard = (one: SavedCard, other: SavedCard) =>
  one.first === other.first && one.cardNumber === other.cardNumber

/** The pages for a new card, and for confirming a payment with the bank. They send their forms to their own address. */
export const cardPages: Pages = {
  '/getCardTemplateV2': ({ userID = '', cardNumber, cardType = '', cvv }, books) => {
    if (!cardNumber) return addCardPage
    if (!books.user(userID)) throw new Refused('Invalid UserID')
    if (cvv === refusedCvv) throw new Refused('Your bank refused this card.')
    const card: SavedCard = { cardNumber: cardNumber.slice(-4), first: cardNumber.slice(0, 6), cardType }
    const others = (cards(books).get(userID) ?? []).filter((one) => !isSameCard(one, card))
    cards(books).set(userID, [...others, card])
    return { success: true }
  },

  '/pages/cardPayment/:id': ({ id = '', code, cancel }, books, { sendText }) => {
    const question = bankQuestions(books).get(id)
    if (!question) throw new Refused('This payment has ended.')
    const { card, amount, userID, complete } = question
    const end = (result: BankQuestion['result']) => {
      question.result = result
      return result
    }
    if (question.result) return question.result
    if (cancel) return end({ error: 'You cancelled the payment.' })
    if (!code) {
      const mobileNumber = books.user(userID)?.mobileNumber ?? ''
      sendText(mobileNumber, `${question.code} confirms your card payment of SAR ${amount.toFixed(2)} to Tovrak.`)
      return bankPage({ card, amount, mobileNumber })
    }
    if (code !== question.code) return { isWrong: true }
    try {
      return end(complete())
    } catch (refusal) {
      if (refusal instanceof Refused) return end({ error: refusal.error })
      throw refusal
    }
  },
}
