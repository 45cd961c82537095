import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import icon from '#/assets/icons/icon.png'
import { systemBold, systemFont } from '#/platform/browser/systemFont'
import { isRightToLeft } from '#/platform/direction'

type BannerProps = {
  title: string
  text: string
  onPress?: () => void
  /** Calls a function once the notification is of no more use. Returns how to stop that. */
  onOutdated?: (leave: () => void) => () => void
  onGone: () => void
}

/** A notification that slides down over the app. It closes after some seconds, or when it is pressed. */
export function Banner({ title, text, onPress, onOutdated, onGone }: BannerProps) {
  const insets = useSafeAreaInsets()
  const [way] = useState(() => new Animated.Value(0))
  const leave = useEffectEvent(() => {
    Animated.timing(way, { toValue: 0, duration: 200, useNativeDriver: false }).start(onGone)
  })
  useEffect(() => {
    Animated.timing(way, { toValue: 1, duration: 250, useNativeDriver: false }).start()
    const timer = setTimeout(leave, 8000)
    return () => clearTimeout(timer)
  }, [way])
  useEffect(() => onOutdated?.(() => leave()), [onOutdated])

  const translateY = way.interpolate({ inputRange: [0, 1], outputRange: [-180, 0] })
  return (
    <Animated.View style={[styles.banner, { top: insets.top + 8, transform: [{ translateY }] }]}>
      <Pressable
        role="status"
        onPress={() => {
          onGone()
          onPress?.()
        }}
        style={styles.row}
      >
        <Image source={icon} style={styles.icon} />
        <View style={styles.texts}>
          <Text style={styles.title}>{title}</Text>
          {/* Two lines at most, so that it does not cover the app's own messages. */}
          <Text numberOfLines={2} style={styles.text}>
            {text}
          </Text>
        </View>
      </Pressable>
    </Animated.View>
  )
}

const system = {
  ...systemFont,
  writingDirection: 'auto' as const,
  textAlign: isRightToLeft() ? ('right' as const) : ('left' as const),
}

const styles = StyleSheet.create({
  banner: { position: 'absolute', left: 8, right: 8 },
  row: {
    flexDirection: 'row',
    gap: 12,
    padding: 14,
    borderRadius: 20,
    backgroundColor: '#FBFCFA',
    boxShadow: '0 6px 24px #0000002E',
  },
  icon: { width: 36, height: 36, borderRadius: 9 },
  texts: { flex: 1, gap: 2 },
  title: { ...system, fontSize: 14, ...systemBold, color: '#191C1A' },
  // The text is cut off at its box, and Arabic letters reach below their line.
  text: { ...system, fontSize: 14, lineHeight: 20, paddingBottom: 2, color: '#333A35' },
})
