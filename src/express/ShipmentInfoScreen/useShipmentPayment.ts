import type { StcPayDetails } from '#/booking/placement/order'
import { placeOnce } from '#/booking/placement/placeOnce'
import { pickupTimeOf } from '#/booking/timeSlots'
import { config } from '#/core/config'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import { dispatch, shipmentInfoAction, useProfile } from '#/core/store'
import { expressApi } from '#/express/api'
import type { ExpressDraft } from '#/express/draft'
import { applePayForm, placePacketForm, type Shipment } from '#/express/order'
import type { useShipmentInfo } from '#/express/ShipmentInfoScreen/useShipmentInfo'
import type { useShipmentPrice } from '#/express/ShipmentInfoScreen/useShipmentPrice'
import { readOpenOrders } from '#/orders/loaders'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { amountBesideWallet, type PaymentChoice } from '#/payments/rules'
import { payWithApple } from '#/payments/sheet/payWithApple'
import { applePayRow, creditRow } from '#/payments/sheet/rows'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { usePaymentChoice } from '#/payments/sheet/usePaymentChoice'
import { usePaying } from '#/payments/usePaying'
import { useCustomerPlace } from '#/places/useCustomerPlace'

type ShipmentPaymentOptions = {
  draft: ExpressDraft
  form: ReturnType<typeof useShipmentInfo>
  price: ReturnType<typeof useShipmentPrice>
  /** The sheets of this road; nothing closes them all. */
  setSheet: (sheet?: 'payment' | 'stcPay') => void
}

/** From the choice how to pay to the placed shipment. */
export function useShipmentPayment({ draft, form, price, setSheet }: ShipmentPaymentOptions) {
  const profile = useProfile()
  const { userID = '' } = profile
  const openRoute = useOpenRoute()
  const customerPlace = useCustomerPlace(userID)
  const payment = usePaymentChoice(price.priced?.price.totalPrice)
  const { balance } = payment
  const addCard = useAddCard('ShipmentInfoScreen', { onReturn: () => setSheet('payment') })

  const afterSubmitingOrder = ({ success, orderID }: PaymentResult) => {
    DropDownHolder.alert('success', '', success)
    dispatch(shipmentInfoAction(null))
    openRoute('SelectShipmentScreen', { orderID, orderSuccess: true })
  }

  const { isPaying, pay } = usePaying('ShipmentInfoScreen', {
    onAnswer: () => setSheet(),
    onPaid: afterSubmitingOrder,
    readAnew: readOpenOrders,
  })

  /** What the order's record will tell of it. */
  const orderOf = ({ info, price }: Shipment) => {
    const { selectedLocation, name: responsiblePersonName, mobileNumber } = draft.dropDetails
    return {
      pickupLocation: [draft.pickUpDetails.selectedLocation],
      targetLocation: [{ ...selectedLocation, responsiblePersonName, mobileNumber }],
      size: draft.selectedPackets,
      description: info.itemDescription,
      pickupDate: pickupTimeOf(info.selectedDate, info.selectedTime),
      valueOfGoods: info.declaredValue,
      price: price.totalPrice,
    }
  }

  /** What is placed; nothing once its slot has passed. */
  const shipmentOf = (choice: PaymentChoice): Shipment | undefined => {
    if (!price.priced || !form.dateTimeValidation(price.priced.info)) return undefined
    return { draft, ...price.priced, route: price.route(), choice, userID, place: customerPlace() }
  }

  const submitOrder = async (choice: PaymentChoice, stcPayDetails?: StcPayDetails) => {
    const shipment = shipmentOf(choice)
    if (!shipment) return setSheet()
    await pay(() =>
      placeOnce(orderOf(shipment), () => expressApi.placePacket(placePacketForm(shipment, stcPayDetails))),
    )
  }

  const applePayOrder = async (choice: PaymentChoice) => {
    const shipment = shipmentOf(choice)
    if (!shipment) return
    const amount = amountBesideWallet(choice, { total: shipment.price.totalPrice, balance })
    await pay(() =>
      payWithApple({ merchantId: config.ORDERS_APPLE_PAY_ID, amount }, (token) =>
        placeOnce(orderOf(shipment), () =>
          expressApi.placeApplePayCompletePacket(applePayForm(shipment, token, balance)),
        ),
      ),
    )
  }

  const continuePayment = async (choice: PaymentChoice) => {
    setSheet()
    if (choice.mode === 'applepay') await applePayOrder(choice)
    else if (choice.mode !== 'stcpay') await submitOrder(choice)
    else if (shipmentOf(choice)) setSheet('stcPay')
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
          userID,
          price: payment.total ?? 0,
          wallet: isWallet ? 'yes' : 'no',
        }),
      confirm: (details: StcPayDetails, choice: PaymentChoice) => submitOrder(choice, details),
    },
  }
}
