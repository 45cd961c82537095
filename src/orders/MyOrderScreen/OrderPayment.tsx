import { useEffect, useEffectEvent, useState } from 'react'
import { config } from '#/core/config'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import type { OrderRecord } from '#/core/records'
import { customerID } from '#/core/session'
import { orderPaymentApi, type StcOrderPayment } from '#/payments/api'
import { getWalletBalance } from '#/payments/loaders'
import { amountBesideWallet, isCard, nothingChosen, type PaymentChoice } from '#/payments/rules'
import { PaymentSheet } from '#/payments/sheet/PaymentSheet'
import { applePayRow } from '#/payments/sheet/rows'
import { type StcPayment, StcPaySheets } from '#/payments/sheet/StcPaySheets'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { usePaymentChoice } from '#/payments/sheet/usePaymentChoice'
import { usePaying } from '#/payments/usePaying'

type OrderPaymentProps = {
  /** The order to be paid. The sheets are closed while it is null. */
  orderDetails: OrderRecord | null
  /** Called when the customer has paid or closed the sheet: sets `orderDetails` to null. */
  close: () => void
  /** Loads the order lists again after each payment. Without an answer, the order may still have been paid. */
  reloadOrders: () => Promise<unknown>
}

/**
 * Lets the customer pay for an order that was booked with payment at delivery. A partner may have booked it for him.
 */
export function OrderPayment({ orderDetails, close, reloadOrders }: OrderPaymentProps) {
  const { orderID = '', userID: owner = '', totalPrice = 0 } = orderDetails ?? {}
  const payment = usePaymentChoice(orderDetails?.totalPrice)
  const [isStcPay, setIsStcPay] = useState(false)
  // The sheet stays open below the page for a new card, so that the customer comes back to the same choice.
  const isOpen = orderDetails !== null

  const begin = useEffectEvent(() => {
    payment.set(nothingChosen)
    setIsStcPay(false)
    if (orderID) void getWalletBalance()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: the choice of one order must not be kept for the next
  useEffect(() => begin(), [orderID])

  const addCard = useAddCard('MyOrderScreen', { onReturn: () => {} })
  const { pay } = usePaying('MyOrderScreen', {
    closeSheets: close,
    staysOnRefusal: true,
    onPaid: ({ success = '' }) => DropDownHolder.alert('success', '', success),
    readAnew: reloadOrders,
  })

  const billOf = () => ({ userID: owner, orderID, paidBy: customerID() })

  const payByApplePay = (choice: PaymentChoice) => {
    const wallet = choice.isWallet ? 'yes' : 'no'
    const amount = amountBesideWallet(choice, { total: totalPrice, balance: payment.balance })
    return pay(
      (token) => orderPaymentApi.padOrderPaymentUsingApplePay({ token, ...billOf(), amount: totalPrice, wallet }),
      { applePay: { merchantId: config.APPLE_PAY_ID, amount } },
    )
  }

  const continuePayment = async (choice: PaymentChoice) => {
    const { mode, isWallet, cvv } = choice
    if (mode === 'stcpay') return setIsStcPay(true)
    if (mode === 'applepay') return payByApplePay(choice)
    if (!isCard(mode)) return pay(() => orderPaymentApi.usingWallet({ userID: customerID(), orderID }))
    const payByCard = isWallet ? orderPaymentApi.usingCardAndWallet : orderPaymentApi.usingCard
    await pay(() => payByCard({ ...billOf(), amount: totalPrice, cardNumber: mode, cvv: cvv ?? '' }))
  }

  const requestStcCode = async (mobileNumber: string, { isWallet }: PaymentChoice) => {
    const ask = isWallet ? orderPaymentApi.padUsingSTCAndWallet : orderPaymentApi.padUsingSTC
    const reply = await ask({ mobileNumber, userID: customerID(), orderID })
    // Somebody else may have paid the order: a partner and his customer both can.
    if (!reply.success) void reloadOrders()
    return reply
  }

  const payWithStcCode = (
    { mobileNumber, otp, amount, otpReference, stcPayPmtReference, walletAmount = 0 }: StcPayment<StcOrderPayment>,
    { isWallet }: PaymentChoice,
    emptyCode: () => void,
  ) => {
    const confirmed = { mobileNumber, ...billOf(), amount }
    return pay(
      () =>
        isWallet
          ? orderPaymentApi.padUsingSTCAndWalletConfirmation({
              ...confirmed,
              OtpReference: otpReference,
              OtpValue: otp,
              STCPayPmtReference: stcPayPmtReference,
              walletAmount,
            })
          : orderPaymentApi.padUsingSTCConfirmation({ ...confirmed, otpReference, OtpValue: otp, stcPayPmtReference }),
      {
        onRefused: (error) => {
          emptyCode()
          showError(error)
        },
      },
    )
  }

  return (
    <>
      <PaymentSheet
        open={isOpen && !isStcPay}
        onClose={close}
        payment={payment}
        rows={applePayRow()}
        cvvDigits={1}
        onContinue={continuePayment}
        onAddCard={addCard}
      />
      <StcPaySheets
        open={isOpen && isStcPay}
        choice={payment.choice}
        request={requestStcCode}
        confirm={payWithStcCode}
        onCancel={close}
      />
    </>
  )
}
