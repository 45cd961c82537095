import { useRef } from 'react'
import { Keyboard, type TextInput } from 'react-native'
import { config } from '#/core/config'
import { DropDownHolder, showRefusal } from '#/core/DropDownHolder'
import type { SavedCard } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { acceptText, digitsPattern } from '#/core/typing'
import { paymentsApi } from '#/payments/api'
import { cardKey } from '#/payments/cards/CardRow'
import { useTopUpPayment } from '#/payments/topUp/useTopUpPayment'

const warn = (text: string) => DropDownHolder.alert('warn', text)

/** The form for a top-up, and its payment by card or Apple Pay. */
export function useTopUp() {
  const [state, change, now] = useScreenState({
    amount: null as string | null,
    selectedCard: undefined as SavedCard | undefined,
    cvv: null as string | null,
    error: { amount: false, cvv: false },
  })

  const cards = useStore((stored) => stored.payments.cardsList)
  const chosen = state.selectedCard && cardKey(state.selectedCard)
  /** Undefined also if the chosen card was deleted meanwhile, perhaps on another phone. */
  const selectedCard = cards?.find((card) => cardKey(card) === chosen)

  const { isPaying, pay } = useTopUpPayment('AddAmountScreen')

  const amountField = useRef<TextInput>(null)
  /** Focuses the field, since it may be scrolled out of sight on a small phone. */
  const askForAmount = () => {
    amountField.current?.focus()
    warn(t('Please_enter_amount'))
  }

  /** Marks all fields that are missing or wrong, and shows a message for the first one. */
  const payByCard = async () => {
    const { amount, cvv } = now()
    const error = { amount: !(Number(amount) > 0), cvv: (cvv ?? '').length < 3 }
    change({ error })
    if (error.amount) return askForAmount()
    if (!cvv) return warn(t('Please_enter_CVV'))
    if (error.cvv) return warn('Please enter proper CVV')
    if (!selectedCard) return
    Keyboard.dismiss()
    const { cardNumber } = selectedCard
    await pay(() =>
      paymentsApi.addToWallet({ userID: customerID(), amount: Number(amount), cardNumber, cvv, version: 'V2' }),
    )
  }

  const payByApplePay = async () => {
    const { amount } = now()
    change({ error: { amount: !(Number(amount) > 0), cvv: false } })
    if (!amount || !(Number(amount) > 0)) return askForAmount()
    await pay((token) => paymentsApi.addToWalletUsingApplePay({ token, userID: customerID(), amount }), {
      applePay: { merchantId: config.APPLE_PAY_ID, amount },
      onRefused: showRefusal,
    })
  }

  return {
    state: { ...state, selectedCard },
    change,
    isPaying,
    amountField,
    typeAmount: (text: string) => change({ amount: acceptText(now().amount, text, digitsPattern) }),
    selectCard: (selectedCard: SavedCard) => change({ selectedCard, cvv: null, error: { ...now().error, cvv: false } }),
    payByCard,
    payByApplePay,
  }
}
