import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon } from '#/ui/Icon'
import { nameFrom } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, edge } from '#/ui/theme'

type PlaceRowProps = {
  name: string
  address?: string
  onPress: () => void
  /** Shown at the end of the row. */
  end?: ReactNode
}

/** A place in a list: its name above its address. */
export const PlaceRow = ({ name, address, onPress, end }: PlaceRowProps) => (
  <View style={styles.row}>
    <Touchable accessibilityLabel={nameFrom(name, address)} onPress={onPress} style={styles.place}>
      <View style={styles.icon}>
        <Icon name="place" size={20} color={colors.PRIMARY_GREEN} />
      </View>
      <View style={styles.texts}>
        <Text font="medium" color={colors.HEADING} numberOfLines={1}>
          {name}
        </Text>
        {address ? (
          <Text variant="secondary" numberOfLines={1}>
            {address}
          </Text>
        ) : null}
      </View>
    </Touchable>
    {end}
  </View>
)

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: edge,
    borderBottomWidth: 1,
    borderBottomColor: colors.LINE,
  },
  place: { flex: 1, minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { ...disc(36), backgroundColor: colors.GREEN_TINT },
  texts: { flex: 1, gap: 2 },
})
