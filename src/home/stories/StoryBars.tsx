import { Animated, StyleSheet, View } from 'react-native'
import { isRightToLeft } from '#/platform/direction'

type StoryBarsProps = { count: number; index: number; progress: Animated.Value }

/** One bar for each picture or video of a story. Those that were shown are full, those that follow are empty. */
export function StoryBars({ count, index, progress }: StoryBarsProps) {
  return (
    <View style={styles.bars} pointerEvents="none">
      {Array.from({ length: count }, (_, bar) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: bars never change their order
        <View key={bar} style={styles.track}>
          {bar < index && <View style={styles.fill} />}
          {bar === index && (
            <Animated.View
              style={[
                styles.fill,
                { transformOrigin: isRightToLeft() ? 'right' : 'left', transform: [{ scaleX: progress }] },
              ]}
            />
          )}
        </View>
      ))}
    </View>
  )
}

const half = '#FFFFFF80'
const styles = StyleSheet.create({
  bars: { position: 'absolute', top: 60, start: 0, end: 5, flexDirection: 'row' },
  track: { flex: 1, height: 3, marginStart: 5, borderRadius: 2, overflow: 'hidden', backgroundColor: half },
  fill: { ...StyleSheet.absoluteFill, backgroundColor: half },
})
