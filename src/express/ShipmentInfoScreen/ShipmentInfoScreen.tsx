import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { View } from 'react-native'
import { LoginInSkip } from '#/auth/GuestSignIn/LoginInSkip'
import { useGuestSignIn } from '#/auth/GuestSignIn/useGuestSignIn'
import { pickupTimeOf } from '#/booking/timeSlots'
import { useParams } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { ExpressInvoiceSheet } from '#/express/ShipmentInfoScreen/ExpressInvoiceSheet'
import { ShipmentForm } from '#/express/ShipmentInfoScreen/ShipmentForm'
import { useShipmentInfo } from '#/express/ShipmentInfoScreen/useShipmentInfo'
import { useShipmentPayment } from '#/express/ShipmentInfoScreen/useShipmentPayment'
import { useShipmentPrice } from '#/express/ShipmentInfoScreen/useShipmentPrice'
import { deliveryDate } from '#/express/shipmentInfo'
import { PaymentSheet } from '#/payments/sheet/PaymentSheet'
import { StcPaySheets } from '#/payments/sheet/StcPaySheets'
import { FullButton } from '#/ui/FullButton'
import { PhotoSheet } from '#/ui/PhotoSheet'
import { pressable } from '#/ui/reachable'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type SheetName = 'photo' | 'invoice' | 'payment' | 'stcPay'

/** Asks when a shipment is picked up and what is in it. Then it shows the price, takes the payment and places it. */
export default function ShipmentInfoScreen() {
  const draft = useParams('ShipmentInfoScreen').details
  const isGuest = !useProfile().userID
  const isFocused = useIsFocused()
  const [sheet, setSheet] = useState<SheetName>()
  const guest = useGuestSignIn()
  const form = useShipmentInfo()
  const price = useShipmentPrice(draft, form.info)
  const { isPaying, paymentSheet, stcPaySheets } = useShipmentPayment({ draft, form, price, setSheet })
  const closeSheet = () => setSheet(undefined)
  /** A sheet that opens after an answer must not cover another tab. */
  const isOpen = (name: SheetName) => isFocused && sheet === name

  const onConfirm = () => {
    if (isGuest) return guest.openLogin()
    const info = form.detailsValidation()
    if (!info || !form.keepOpenSlot(info)) return
    void price.getPriceApi(info, () => setSheet('invoice'))
    void price.getDistanceDuration()
  }

  const { selectedDate } = form.info
  const lastDay = selectedDate && deliveryDate(pickupTimeOf(selectedDate, ''))
  return (
    <Screen
      ref={form.page}
      footer={
        <FullButton
          text={t('confirm')}
          label={lastDay ? `${t('Deliver_Before')} ${lastDay} ${t('confirm')}` : undefined}
          loading={price.isPricing || isPaying}
          onPress={onConfirm}
        >
          {lastDay && (
            <View>
              <Text variant="caption" color={colors.WHITE_COLOR} maxFontSizeMultiplier={1.1}>
                {t('Deliver_Before')}
              </Text>
              <Text font="bold" color={colors.WHITE_COLOR} maxFontSizeMultiplier={1.1}>
                {lastDay}
              </Text>
            </View>
          )}
        </FullButton>
      }
    >
      <View {...pressable(!isPaying)} style={{ gap: 12 }}>
        <ShipmentForm {...form} onPicture={() => setSheet('photo')} />
      </View>

      <PhotoSheet
        open={isOpen('photo')}
        from="bottom"
        onClose={closeSheet}
        onPick={({ uri, type }) => form.saveShipmentInfo('itemImg', { path: uri, type })}
      />
      <ExpressInvoiceSheet
        open={isOpen('invoice')}
        onClose={closeSheet}
        price={price.priced?.price}
        onPay={() => setSheet('payment')}
      />
      <PaymentSheet open={isOpen('payment')} onClose={closeSheet} {...paymentSheet} />
      <StcPaySheets open={isOpen('stcPay')} onCancel={closeSheet} {...stcPaySheets} />
      <LoginInSkip open={guest.isLogin} close={guest.closeLogin} />
    </Screen>
  )
}
