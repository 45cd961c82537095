import { StyleSheet, View } from 'react-native'
import { colors } from '#/ui/theme'

/** One dot for each pair of story covers. The dot of the visible pair is green. */
export function PageDots({ count, currentIndex }: { count: number; currentIndex: number }) {
  const pages = Array.from({ length: Math.ceil(count / 2) }, (_, page) => page)
  return (
    <View style={styles.dots} aria-hidden>
      {pages.map((page) => (
        <View key={page} style={[styles.dot, page === Math.floor(currentIndex / 2) && styles.current]} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', gap: 6 },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: '#D5D9D7' },
  current: { backgroundColor: colors.PRIMARY_GREEN },
})
