import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { colors } from '#/ui/theme'

/** Rings that spread from a dot, to show that something can be chosen here. */
export function Wave({ size }: { size: number }) {
  const [way] = useState(() => new Animated.Value(0))

  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(way, { toValue: 1, duration: 2000, easing: Easing.linear, useNativeDriver: true }),
    )
    loop.start()
    return () => loop.stop()
  }, [way])

  const ring = (start: number) => {
    const part = Animated.modulo(Animated.add(way, start), 1)
    const opacity = part.interpolate({ inputRange: [0, 1], outputRange: [0.5, 0] })
    return <Animated.View style={[styles.ring, { borderRadius: size / 2, opacity, transform: [{ scale: part }] }]} />
  }

  return (
    <View style={{ width: size, height: size, alignItems: 'center', justifyContent: 'center' }}>
      {ring(0)}
      {ring(0.5)}
      <View style={styles.dot} />
    </View>
  )
}

const styles = StyleSheet.create({
  ring: { ...StyleSheet.absoluteFill, backgroundColor: colors.PRIMARY_GREEN },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: colors.PRIMARY_GREEN },
})
