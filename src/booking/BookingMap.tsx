import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormOverMap } from '#/booking/FormOverMap'
import { t } from '#/core/translations'
import { PickupBox } from '#/places/PickupBox'
import { PositionNotices } from '#/places/PositionNotices'
import type { usePickupPoint } from '#/places/usePickupPoint'
import { MapType } from '#/ui/map/MapType'
import { MyLocation } from '#/ui/map/MyLocation'
import { useIsLow } from '#/ui/useIsLow'

type BookingMapProps = {
  point: ReturnType<typeof usePickupPoint>
  header: ReactNode
  openSearch: () => void
  /** Buttons beside the pick-up point. */
  besidePickup?: ReactNode
  /** Shows the button for the map type. */
  hasTypes?: boolean
  /** Shown above the form, in one line with the button for the phone's position. */
  overForm?: ReactNode
  /** The booking form. */
  children: ReactNode
}

/** The map with the pick-up point, and the booking form below it. */
export function BookingMap({ point, header, openSearch, children, ...more }: BookingMapProps) {
  const isLow = useIsLow()
  const top = (
    <>
      <PickupBox pickup={point.pickup?.location} onPress={openSearch}>
        {more.besidePickup}
      </PickupBox>
      {more.hasTypes && !isLow && <MapType />}
    </>
  )
  return (
    <>
      <FormOverMap point={point} label={t('Pick_up')} raise={isLow ? 16 : 30} header={header} top={top}>
        <View pointerEvents="box-none" style={styles.overForm}>
          {more.overForm}
          {more.hasTypes && isLow && <MapType containerStyles={{ marginTop: 0 }} />}
          <MyLocation onPress={point.backToUserLoc} />
        </View>
        {children}
      </FormOverMap>
      <PositionNotices {...point.position} onSettings={point.onSettings} />
    </>
  )
}

const styles = StyleSheet.create({
  // Side by side, since a low screen has no room for both of them and the pin above one another.
  overForm: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
})
