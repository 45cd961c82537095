import { useState } from 'react'
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native'
import type { MapViewProps, Region } from '#/platform/types'
import { AppMap } from '#/ui/map/AppMap'
import { CustomMarkerGreen } from '#/ui/map/CustomMarkerGreen'
import { slide } from '#/ui/motion'
import { colors } from '#/ui/theme'

type PinnedMapProps = Omit<MapViewProps, 'type' | 'padding' | 'region'> & {
  /** The first region. While it is null, a spinner is shown. */
  region: Region | null
  /** Without a label, the pin is only a dot with its stem. */
  label?: string
  /** Moves the pin up from the middle of the screen, to make room for a form below. Negative values move it down. */
  raise?: number
}

/** A map that moves under a fixed pin, to choose a place. The region of `onRest` has this place in its middle. */
export function PinnedMap({ region, label, raise = 0, onDrag, onRest, ...map }: PinnedMapProps) {
  const [lift] = useState(() => new Animated.Value(0))
  const covered = raise > 0 ? { bottom: 2 * raise } : { top: -2 * raise }

  if (!region) {
    return (
      <View style={[StyleSheet.absoluteFill, styles.middle, covered]}>
        <ActivityIndicator size="large" color={colors.PRIMARY_GREEN} />
      </View>
    )
  }
  return (
    <>
      <AppMap
        {...map}
        region={region}
        padding={covered}
        onDrag={() => {
          slide(lift, -10, 120).start()
          onDrag?.()
        }}
        onRest={(region) => {
          slide(lift, 0, 120).start()
          onRest?.(region)
        }}
      />
      <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.middle, covered]}>
        <View style={styles.ground} />
        <Animated.View style={[styles.pin, { transform: [{ translateY: lift }] }]}>
          <CustomMarkerGreen label={label} />
        </Animated.View>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  ground: { width: 18, height: 18, borderRadius: 9, backgroundColor: '#0D9D5740' },
  pin: { position: 'absolute', bottom: '50%', marginBottom: -4 },
})
