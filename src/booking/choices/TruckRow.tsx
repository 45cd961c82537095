import { StyleSheet, View } from 'react-native'
import { Icon } from '#/ui/Icon'
import { nameFrom } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors } from '#/ui/theme'

type TruckRowProps = {
  name: string
  logo: string
  /** How much the truck can carry. Shown after the name. */
  load?: string
  /** The measures of the truck. Shown below the name. */
  size?: string
  isChosen: boolean
  onPress: () => void
}

/** A truck in a list of trucks to choose from. */
export const TruckRow = ({ name, logo, load, size, isChosen, onPress }: TruckRowProps) => (
  <Touchable
    accessibilityRole="radio"
    accessibilityLabel={nameFrom(name, load, size)}
    aria-checked={isChosen}
    onPress={onPress}
    style={styles.row}
  >
    <Picture source={logo} width={60} height={32} turns />
    <View style={styles.texts}>
      <Text color={colors.HEADING}>{load ? `${name}\u00a0( ${load} )` : name}</Text>
      {size && <Text variant="secondary">{size}</Text>}
    </View>
    {isChosen && <Icon name="check-circle" size={20} color={colors.PRIMARY_GREEN} />}
  </Touchable>
)

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.LINE,
  },
  texts: { flex: 1, gap: 2 },
})
