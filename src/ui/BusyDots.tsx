import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { Row } from '#/ui/Row'
import { colors } from '#/ui/theme'

const size = 5

/** Three dots that light up in turn while something is created or loaded. */
export function BusyDots() {
  const [way] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(way, { toValue: 3, duration: 900, easing: Easing.linear, useNativeDriver: true }),
    )
    loop.start()
    return () => loop.stop()
  }, [way])

  return (
    <Row gap={size} accessibilityRole="progressbar">
      {[0, 1, 2].map((dot) => {
        const opacity = way.interpolate({
          inputRange: [dot - 0.5, dot + 0.5, dot + 1.5],
          outputRange: [0.25, 1, 0.25],
          extrapolate: 'clamp',
        })
        const look = { width: size, height: size, borderRadius: size / 2, backgroundColor: colors.PRIMARY_GREEN }
        return <Animated.View key={dot} style={[look, { opacity }]} />
      })}
    </Row>
  )
}
