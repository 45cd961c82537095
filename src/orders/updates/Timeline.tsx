/*
 * Draws each line as a row with a dot on the left and its label and time on the right. A bar runs
 * down from every dot except the last, so the rows join into one continuous way. The order is
 * taken as given, and the labels serve as keys, so they must differ.
 */
import { StyleSheet, View } from 'react-native'
import { Card } from '#/ui/Card'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** The times of a trip, from the first to the last. */
export const Timeline = ({ lines }: { lines: { label: string; time: string }[] }) => (
  <Card style={{ padding: 12 }}>
    {lines.map(({ label, time }, index) => (
      <View key={label} style={styles.line}>
        <View style={styles.way}>
          <View style={styles.dot} />
          {index < lines.length - 1 && <View style={styles.bar} />}
        </View>
        <View style={styles.texts}>
          <Text font="medium" color={colors.HEADING}>
            {label}
          </Text>
          <Text variant="secondary">{time}</Text>
        </View>
      </View>
    ))}
  </Card>
)

/**
 * The bar fills the height that the dot leaves in its row. Its margin of -4 reaches over the
 * paddingTop of 4 in the next row; without it a gap would show above each dot. The texts' bottom
 * padding of 16 both spaces the rows and lengthens the bars.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 12 },
  way: { width: 12, alignItems: 'center', paddingTop: 4 },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: colors.PRIMARY_GREEN },
  bar: { flex: 1, width: 2, marginBottom: -4, backgroundColor: colors.PRIMARY_GREEN },
  texts: { flex: 1, gap: 2, paddingBottom: 16 },
})
