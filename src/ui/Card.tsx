import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'
import { Recover } from '#/ui/Recover'
import { colors, edge, radii, shadows } from '#/ui/theme'

/** A white box with a light shadow. */
export const Card = ({ style, children, ...props }: ViewProps & { style?: StyleProp<ViewStyle> }) => (
  <View {...props} style={[styles.card, style]}>
    <Recover>{children}</Recover>
  </View>
)

const styles = StyleSheet.create({
  card: { padding: edge, borderRadius: radii.card, backgroundColor: colors.WHITE_COLOR, boxShadow: shadows.card },
})
