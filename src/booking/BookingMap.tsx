import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { BlockedPanel } from '#/home/BlockedPanel'
import { PickupBox } from '#/places/PickupBox'
import { PositionNotices } from '#/places/PositionNotices'
import type { usePickupPoint } from '#/places/usePickupPoint'
import { Card } from '#/ui/Card'
import { MyLocation } from '#/ui/map/MyLocation'
import { PinnedMap } from '#/ui/map/PinnedMap'
import { colors, edge } from '#/ui/theme'

type BookingMapProps = {
  point: ReturnType<typeof usePickupPoint>
  header: ReactNode
  openSearch: () => void
  /** Buttons beside the pick-up point, and what is shown below it. */
  besidePickup?: ReactNode
  belowPickup?: ReactNode
  /** Shown above the form, in one line with the button for the phone's position. */
  overForm?: ReactNode
  /** The booking form. A customer whose account is blocked sees the reason instead. */
  children: ReactNode
}

/** The map with the pick-up point, and the booking form below it. */
export function BookingMap({ point, header, openSearch, children, ...more }: BookingMapProps) {
  const profile = useProfile()
  const isBlocked = !!profile.userID && profile.status !== 'active'
  return (
    <View style={styles.screen}>
      <PinnedMap
        ref={point.map}
        region={point.firstRegion}
        label={t('Pick_up')}
        raise={30}
        onDrag={point.onDrag}
        onRest={point.onRest}
      />
      {header}
      <View pointerEvents="box-none" style={styles.top}>
        <PickupBox pickup={point.pickup?.location} onPress={openSearch}>
          {more.besidePickup}
        </PickupBox>
        {more.belowPickup}
      </View>
      <View pointerEvents="box-none" style={styles.foot}>
        {isBlocked ? (
          <Card>
            <BlockedPanel />
          </Card>
        ) : (
          <>
            <View pointerEvents="box-none" style={styles.overForm}>
              {more.overForm}
              <MyLocation onPress={point.backToUserLoc} />
            </View>
            {children}
          </>
        )}
      </View>
      <PositionNotices {...point.position} onSettings={point.onSettings} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.DEFAULT_BG_COLOR },
  top: { position: 'absolute', top: 120, start: edge, end: edge },
  foot: { position: 'absolute', bottom: 10, start: edge, end: edge, gap: 8 },
  // Side by side, since a low screen has no room for both of them and the pin above one another.
  overForm: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
})
