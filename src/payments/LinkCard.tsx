import { StyleSheet } from 'react-native'
import { backwards, Icon } from '#/ui/Icon'
import { nameFrom } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, radii, shadows } from '#/ui/theme'

type LinkCardProps = {
  label: string
  /** Stands before the arrow. */
  amount?: string
  /** Without it, the row has no arrow and cannot be pressed. */
  onPress?: () => void
}

/** A row that opens another screen. */
export const LinkCard = ({ label, amount, onPress }: LinkCardProps) => (
  <Touchable accessibilityLabel={nameFrom(label, amount)} disabled={!onPress} onPress={onPress} style={styles.card}>
    <Text variant="row" style={{ flex: 1 }}>
      {label}
    </Text>
    {amount && (
      <Text variant="heading" font="bold" color={colors.PRIMARY_GREEN}>
        {amount}
      </Text>
    )}
    {onPress && <Icon name={backwards('chevron-right', 'chevron-left')} color={colors.PRIMARY_GREEN} />}
  </Touchable>
)

const styles = StyleSheet.create({
  card: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: edge,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.card,
  },
})
