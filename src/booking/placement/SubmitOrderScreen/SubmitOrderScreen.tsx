import { useIsFocused } from '@react-navigation/native'
import dayjs from 'dayjs'
import { useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { LoginInSkip } from '#/auth/GuestSignIn/LoginInSkip'
import { useGuestSignIn } from '#/auth/GuestSignIn/useGuestSignIn'
import { PickUpTime } from '#/booking/choices/PickUpTime'
import type { PickupTime } from '#/booking/partialOrder'
import { InvoiceSheet } from '#/booking/placement/InvoiceSheet'
import { PlacementProgress } from '#/booking/placement/PlacementProgress'
import { OrderFooter } from '#/booking/placement/SubmitOrderScreen/OrderFooter'
import { type CheckoutSheet, useCheckout } from '#/booking/placement/SubmitOrderScreen/useCheckout'
import { useRoutePrice } from '#/booking/placement/SubmitOrderScreen/useRoutePrice'
import { PositionNotices } from '#/booking/places/PositionNotices'
import { RouteCard, StopRow } from '#/booking/places/RouteCard'
import { slotText, startOf } from '#/booking/timeSlots'
import { localized, truckName } from '#/core/language'
import { useGoBack, useParams } from '#/core/navigation'
import type { LocationEntry } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { useStore } from '#/core/store'
import { type TextKey, t } from '#/core/translations'
import { PaymentSheet } from '#/payments/sheet/PaymentSheet'
import { StcPaySheets } from '#/payments/sheet/StcPaySheets'
import type { MapHandle, Region } from '#/platform/types'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { AppMap } from '#/ui/map/AppMap'
import { MapType } from '#/ui/map/MapType'
import { PickupTimeMarker } from '#/ui/map/PickupTimeMarker'
import { PlaceMarker } from '#/ui/map/PlaceMarker'
import { type Road, RoadRoute } from '#/ui/map/RoadRoute'
import { colors, edge, radii, shadows } from '#/ui/theme'

/** The booking as a whole: its route on the map, its price, and the way to pay and place it. */
export default function SubmitOrderScreen() {
  const params = useParams('SubmitOrderScreen')
  // A payment page comes back with its result alone: the booking stays here.
  const [{ orderDetails, onPickupTime }] = useState(params)
  const [draft, change, now] = useScreenState(orderDetails)
  const goBack = useGoBack()
  const isFocused = useIsFocused()
  const bookingTimings = useStore((state) => state.orderBookingTimings)
  const guest = useGuestSignIn()
  const price = useRoutePrice({ now, change })
  const checkout = useCheckout({ booking: { now, change }, price, openLogin: guest.openLogin })
  const { sheet, setSheet, closeSheet, isCalled, step } = checkout
  /** What opens late must not lie over another tab. */
  const isOpen = (name: CheckoutSheet) => isFocused && sheet === name

  const map = useRef<MapHandle>(null)
  const { pickupLoc, dropLoc, pickupObj } = draft
  const drop = dropLoc.at(-1) ?? pickupLoc
  /** What lies over the map. A short phone leaves no room between: there the route takes the whole map. */
  const covered = { top: 180 + 52 * dropLoc.length, bottom: 240 }
  const hasRoom = useWindowDimensions().height - covered.top - covered.bottom > 240

  const onReady = (road: Road) => {
    map.current?.fit(road.coordinates, { top: 72, right: 72, bottom: 16, left: 72 })
    void price.onReady(road)
  }

  return (
    <View style={styles.screen}>
      <AppMap ref={map} region={regionCalculation(pickupLoc, drop)} padding={hasRoom ? covered : undefined}>
        <RoadRoute
          from={positionOf(pickupLoc)}
          to={positionOf(drop)}
          via={dropLoc.slice(0, -1).map(positionOf)}
          onReady={onReady}
        />
        {dropLoc.map((place, index) => (
          <PlaceMarker key={nameOfStop(index)} coordinate={positionOf(place)} label={nameOfStop(index)} />
        ))}
        <PickupTimeMarker
          coordinate={positionOf(pickupLoc)}
          date={displayDate(pickupObj)}
          time={slotText(`${pickupObj.startTime} - ${pickupObj.endTime}`)}
          onPress={draft.orderID || isCalled ? undefined : () => setSheet('time')}
        />
      </AppMap>
      <MainBackButtonHeader title={t('Confirm_Booking')} isCurve isCurveBottom onPress={goBack} />
      <View pointerEvents="box-none" style={styles.top}>
        <RouteCard>
          <StopRow label={t('Pickup_Location')} place={pickupLoc} isFirst />
          {dropLoc.map((place, index) => (
            <StopRow
              key={nameOfStop(index)}
              label={nameOfStop(index)}
              place={place}
              isLast={index === dropLoc.length - 1}
            />
          ))}
        </RouteCard>
        <MapType />
      </View>
      <View style={styles.foot}>
        {step ? (
          <PlacementProgress step={step} />
        ) : (
          <OrderFooter
            draft={draft}
            invoice={price.invoice}
            isRefused={price.isRefused}
            isBusy={checkout.isChecking || isCalled || !isFocused}
            onPrice={() => setSheet('price')}
            onConfirm={checkout.onConfirm}
          />
        )}
      </View>

      <PickUpTime
        open={isOpen('time')}
        close={closeSheet}
        truck={draft.selectedTruckType}
        bookingTimings={bookingTimings ? localized(bookingTimings) : undefined}
        onConfirm={(pickupObj) => {
          change({ pickupObj })
          onPickupTime?.(pickupObj)
          closeSheet()
        }}
      />
      <InvoiceSheet
        open={isOpen('invoice') || isOpen('price')}
        onClose={closeSheet}
        invoice={price.invoice}
        helper={price.helper}
        truckCount={draft.truckCount}
        truckType={truckName(draft.selectedTruckType)}
        onConfirm={sheet === 'invoice' ? checkout.onInvoiceConfirm : undefined}
      />
      <PaymentSheet open={isOpen('payment')} onClose={closeSheet} {...checkout.paymentSheet} />
      <StcPaySheets open={isOpen('stcPay')} onCancel={closeSheet} {...checkout.stcPaySheets} />
      <LoginInSkip open={guest.isLogin} close={guest.closeLogin} />
      <PositionNotices {...price.position} />
    </View>
  )
}

const positionOf = ({ lat, long }: LocationEntry) => ({ latitude: lat, longitude: long })
const nameOfStop = (index: number) => `${t('Stop').trim()} ${index + 1}`

/** Both ends of the route, until its roads are known. */
const regionCalculation = (from: LocationEntry, to: LocationEntry): Region => ({
  latitude: (from.lat + to.lat) / 2,
  longitude: (from.long + to.long) / 2,
  latitudeDelta: Math.abs(from.lat - to.lat),
  longitudeDelta: Math.abs(from.long - to.long),
})

/** "Tue, 22 Dec" in the app's language. */
function displayDate(pickup: PickupTime) {
  const [weekday, month] = dayjs(startOf(pickup)).format('ddd MMM').split(' ') as [TextKey, TextKey]
  return `${t(weekday)}, ${pickup.day} ${t(month)}`
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.DEFAULT_BG_COLOR },
  top: { position: 'absolute', top: 120, start: edge, end: edge },
  foot: {
    position: 'absolute',
    bottom: 10,
    start: edge,
    end: edge,
    padding: 12,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.raised,
  },
})
