import { StyleSheet, View } from 'react-native'
import { Icon } from '#/ui/Icon'
import { Text } from '#/ui/Text'
import { colors, radii } from '#/ui/theme'

/** An info line with an icon. */
export const Notice = ({ text }: { text: string }) => (
  <View style={styles.box}>
    <Icon name="info-outline" size={18} color={colors.PRIMARY_GREEN} />
    <Text size={13} style={styles.text}>
      {text}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: 8,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: radii.control,
    backgroundColor: colors.GREEN_TINT,
  },
  text: { flex: 1 },
})
