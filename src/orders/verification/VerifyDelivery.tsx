import { useIsFocused, useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StatusBar, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { ApiReply } from '#/core/client'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { leaveDelivery, useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import type { DeliveryLink } from '#/home/links'
import { orderDetailsApi } from '#/orders/api'
import { getFleetPhotoData } from '#/orders/verification/fleetPhotos'
import { VerifyDeliveryNotes } from '#/orders/verification/VerifyDeliveryNotes'
import { VerifyDeliveryPhoto } from '#/orders/verification/VerifyDeliveryPhoto'
import { FullButton } from '#/ui/FullButton'
import { Waiting } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** Opened by a link that asks the customer whether a delivery went well. This needs no sign-in. */
export default function VerifyDelivery() {
  const trip = tripOf(useParams('VerifyDelivery', 'VerifyDeliveryQA'))
  return trip ? <Question trip={trip} /> : <BrokenLink />
}

/** A message can cut a link off. The page then says so and closes by itself, because iPhones have no back key. */
function BrokenLink() {
  const { key } = useRoute()
  useEffect(() => {
    showError(undefined)
    leaveDelivery(key)
  }, [key])
  return <StatusBand />
}

function Question({ trip }: { trip: Trip }) {
  const { key } = useRoute()
  const [isOpen, setIsOpen] = useState(false)
  const [notes, setNotes] = useState('')
  const [isSending, run] = useBusy()

  const details = useLoad(() => getDetails(trip))
  const { pickupImage, deliveryPoint1, deliveryPoint2 } = details.data ?? {}

  const answer = (send: () => Promise<ApiReply<{ message?: string }>>) =>
    run(
      async (isWanted) => {
        const reply = await send()
        if (!isWanted()) return
        if (reply.success) DropDownHolder.alert('success', t('Success'), reply.success.message)
        else showError(reply.error)
        leaveDelivery(key)
      },
      () => showError(undefined),
    )
  const handleApprove = () => void answer(() => orderDetailsApi.customerApprovedDriverTrip(trip))
  const handleReject = () => {
    setIsOpen(false)
    void answer(() => orderDetailsApi.notesOnDriverTrip({ ...trip, notes }))
  }

  return (
    <Screen
      header={<StatusBand />}
      footer={
        <View style={{ gap: 20 }}>
          {/* In the footer, so that the question stays in view while the photos scroll. */}
          <Text size={20} font="bold" color={colors.HEADING}>
            {t('confirmDelivery')}
          </Text>
          <FullButton text={t('Yes')} loading={isSending} onPress={handleApprove} style={{ borderRadius: 12 }} />
          <FullButton
            outline
            text={t('No')}
            disabled={isSending}
            onPress={() => setIsOpen(true)}
            style={{ borderRadius: 12, borderWidth: 2 }}
          />
        </View>
      }
      style={{ gap: 20 }}
    >
      {details.isLoading || isSending ? (
        <Waiting />
      ) : (
        <>
          {pickupImage && <VerifyDeliveryPhoto photo={pickupImage} title={t('pickupImage')} />}
          {deliveryPoint1 && <VerifyDeliveryPhoto photo={deliveryPoint1} title={t('deliveryImage1')} />}
          {deliveryPoint2 && <VerifyDeliveryPhoto photo={deliveryPoint2} title={t('deliveryImage2')} />}
        </>
      )}
      <VerifyDeliveryNotes
        open={isOpen}
        onClose={() => setIsOpen(false)}
        notes={notes}
        onChange={setNotes}
        onSubmit={handleReject}
      />
    </Screen>
  )
}

type Trip = Required<DeliveryLink>

/** The trip that the link names. Undefined if the link lacks a value. */
function tripOf({ userID, orderID, driverID, tripCode }: DeliveryLink = {}): Trip | undefined {
  return userID && orderID && driverID && tripCode ? { userID, orderID, driverID, tripCode } : undefined
}

/** Looks for photos in whatever the service returns. Without photos the question is asked all the same. */
async function getDetails({ orderID, driverID, tripCode }: Trip) {
  const reply = await orderDetailsApi.getOrderPickupPointAndDeliveryPointImages({ orderID, driverID, tripCode })
  return { success: getFleetPhotoData(reply.success) }
}

/** The green area behind the phone's status bar. */
const StatusBand = () => (
  <View style={{ height: useSafeAreaInsets().top, backgroundColor: colors.PRIMARY_GREEN }}>
    {useIsFocused() && <StatusBar barStyle="light-content" />}
  </View>
)
