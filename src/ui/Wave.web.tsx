import { StyleSheet, View, type ViewStyle } from 'react-native'
import { colors } from '#/ui/theme'

/** Animated by CSS, which does not load the script. */
export const Wave = ({ size }: { size: number }) => (
  <View style={{ width: size, height: size, alignItems: 'center', justifyContent: 'center' }}>
    <View style={[styles.ring, { borderRadius: size / 2 }]} />
    <View style={[styles.ring, styles.second, { borderRadius: size / 2 }]} />
    <View style={styles.dot} />
  </View>
)

const spread = {
  animationKeyframes: [
    { '0%': { opacity: 0.5, transform: 'scale(0)' }, '100%': { opacity: 0, transform: 'scale(1)' } },
  ],
  animationDuration: '2s',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as ViewStyle

const styles = StyleSheet.create({
  ring: { ...StyleSheet.absoluteFill, backgroundColor: colors.PRIMARY_GREEN, ...spread },
  second: { animationDelay: '-1s' } as ViewStyle,
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: colors.PRIMARY_GREEN },
})
