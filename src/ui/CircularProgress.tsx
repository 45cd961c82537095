import { StyleSheet, View } from 'react-native'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

const ground = '#b3bec3'

/** A ring that fills clockwise from its top, with the percentage in its middle. */
export function CircularProgress({ percent }: { percent: number }) {
  const share = Math.min(Math.max(percent, 0), 100)
  return (
    <View style={[styles.ring, styles.whole]}>
      {share > 0 && <Half color={colors.PRIMARY_GREEN} degrees={-135 + 3.6 * Math.min(share, 50)} />}
      {share > 0 && share <= 50 && <Half color={ground} degrees={-135} />}
      {share > 50 && <Half color={colors.PRIMARY_GREEN} degrees={45 + 3.6 * (share - 50)} />}
      <Text size={20} font="bold" color="#868686">
        {`${percent}%`}
      </Text>
    </View>
  )
}

/** Half a ring, made of the top and the right border. A rotation by -135° puts it on the left side. */
const Half = ({ color, degrees }: { color: string; degrees: number }) => (
  <View
    style={[
      styles.ring,
      styles.half,
      { borderTopColor: color, borderRightColor: color, transform: [{ rotate: `${degrees}deg` }] },
    ]}
  />
)

const styles = StyleSheet.create({
  ring: { width: 110, height: 110, borderRadius: 55, borderWidth: 20 },
  // Phones swap left and right borders in right-to-left layouts, but the ring always fills clockwise.
  whole: { direction: 'ltr', alignItems: 'center', justifyContent: 'center', borderColor: ground },
  half: { position: 'absolute', top: -20, left: -20, borderColor: 'transparent' },
})
