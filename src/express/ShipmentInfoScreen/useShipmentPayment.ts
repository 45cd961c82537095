import type { StcPayDetails } from '#/booking/placement/order'
import { config } from '#/core/config'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import { customerID } from '#/core/session'
import { dispatch, shipmentInfoAction, useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { expressApi } from '#/express/api'
import type { ExpressDraft } from '#/express/draft'
import { applePayForm, placePacketForm, type Shipment } from '#/express/order'
import type { useShipmentInfo } from '#/express/ShipmentInfoScreen/useShipmentInfo'
import type { useShipmentPrice } from '#/express/ShipmentInfoScreen/useShipmentPrice'
import { readOpenOrders } from '#/orders/loaders'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { amountBesideWallet, type PaymentChoice } from '#/payments/rules'
import { applePayRow, creditRow } from '#/payments/sheet/rows'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { usePaymentChoice } from '#/payments/sheet/usePaymentChoice'
import { usePaying } from '#/payments/usePaying'
import { useCustomerPlace } from '#/places/useCustomerPlace'

type ShipmentPaymentOptions = {
  draft: ExpressDraft
  form: ReturnType<typeof useShipmentInfo>
  price: ReturnType<typeof useShipmentPrice>
  /** Opens one of these sheets. Without a name it closes all sheets. */
  setSheet: (sheet?: 'payment' | 'stcPay') => void
}

/** Takes the payment for a shipment and places the order. */
export function useShipmentPayment({ draft, form, price, setSheet }: ShipmentPaymentOptions) {
  const profile = useProfile()
  const openRoute = useOpenRoute()
  const customerPlace = useCustomerPlace()
  const payment = usePaymentChoice(price.priced?.price.totalPrice)
  const { balance } = payment
  const addCard = useAddCard('ShipmentInfoScreen', { onReturn: () => setSheet('payment') })

  const openPlacedOrder = ({ success, orderID }: PaymentResult) => {
    DropDownHolder.alert('success', '', success)
    dispatch(shipmentInfoAction(null))
    openRoute('SelectShipmentScreen', { orderID, orderSuccess: true })
  }

  /** Whether the time slot can still be booked. It may have passed while the customer chose how to pay. */
  const checkSlot = () => {
    const isOpen = price.priced !== undefined && form.keepOpenSlot(price.priced.info)
    if (!isOpen) setSheet()
    return isOpen
  }

  const { isPaying, pay } = usePaying('ShipmentInfoScreen', {
    purchase: 'boxes',
    check: checkSlot,
    closeSheets: () => setSheet(),
    onPaid: openPlacedOrder,
    readAnew: readOpenOrders,
  })

  const shipmentOf = (choice: PaymentChoice): Shipment => ({
    draft,
    ...(price.priced as NonNullable<typeof price.priced>),
    route: price.route(),
    choice,
    userID: customerID(),
    place: customerPlace(),
  })

  const placeOrder = (choice: PaymentChoice, stcPayDetails?: StcPayDetails) =>
    pay(() => expressApi.placePacket(placePacketForm(shipmentOf(choice), stcPayDetails)))

  const placeWithApplePay = (choice: PaymentChoice) =>
    pay((token) => expressApi.placeApplePayCompletePacket(applePayForm(shipmentOf(choice), token, balance)), {
      applePay: {
        merchantId: config.ORDERS_APPLE_PAY_ID,
        amount: amountBesideWallet(choice, { total: payment.total ?? 0, balance }),
        notAvailable: t('No_Apple_Pay_available'),
      },
    })

  const continuePayment = async (choice: PaymentChoice) => {
    setSheet()
    if (choice.mode === 'applepay') await placeWithApplePay(choice)
    else if (choice.mode !== 'stcpay') await placeOrder(choice)
    else if (checkSlot()) setSheet('stcPay')
  }

  return {
    isPaying,
    paymentSheet: {
      payment,
      rows: [...creditRow(profile), ...applePayRow()],
      onAddCard: () => {
        setSheet()
        addCard()
      },
      onContinue: continuePayment,
    },
    stcPaySheets: {
      choice: payment.choice,
      request: (mobileNumber: string, { isWallet }: PaymentChoice) =>
        expressApi.stcPayRequestForPacketPlacement({
          mobileNumber,
          userID: customerID(),
          price: payment.total ?? 0,
          wallet: isWallet ? 'yes' : 'no',
        }),
      confirm: (details: StcPayDetails, choice: PaymentChoice) => placeOrder(choice, details),
    },
  }
}
