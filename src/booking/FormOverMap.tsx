import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { isBlocked } from '#/core/rights'
import { useProfile } from '#/core/store'
import { BlockedPanel } from '#/home/BlockedPanel'
import type { usePickupPoint } from '#/places/usePickupPoint'
import { Card } from '#/ui/Card'
import { PinnedMap } from '#/ui/map/PinnedMap'
import { colors, edge } from '#/ui/theme'
import { useIsLow } from '#/ui/useIsLow'

type FormOverMapProps = {
  point: Pick<ReturnType<typeof usePickupPoint>, 'pin' | 'firstRegion'>
  /** The label of the pin. Without one, only its dot is shown. */
  label?: string
  /** How far the pin is moved up, to make room for the form. */
  raise: number
  header: ReactNode
  /** Shown below the header: the chosen place. */
  top: ReactNode
  /** The form. A customer whose account is blocked sees the reason instead. */
  children: ReactNode
}

/** A map on which a place is chosen, and the form for an order or a contract at its lower edge. */
export function FormOverMap({ point, label, raise, header, top, children }: FormOverMapProps) {
  const profile = useProfile()
  const isLow = useIsLow()
  return (
    <View style={styles.screen}>
      <PinnedMap {...point.pin} region={point.firstRegion} label={label} raise={raise} />
      {header}
      <View pointerEvents="box-none" style={[styles.top, isLow && { top: 115 }]}>
        {top}
      </View>
      <View pointerEvents="box-none" style={styles.foot}>
        {isBlocked(profile) ? (
          <Card>
            <BlockedPanel />
          </Card>
        ) : (
          children
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.DEFAULT_BG_COLOR },
  top: { position: 'absolute', top: 120, start: edge, end: edge },
  foot: { position: 'absolute', bottom: 10, start: edge, end: edge, gap: 8 },
})
