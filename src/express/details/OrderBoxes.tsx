import { StyleSheet, View } from 'react-native'
import type { BoxCount } from '#/core/records'
import { BoxRow } from '#/express/BoxRow'
import { Text } from '#/ui/Text'
import { colors, radii } from '#/ui/theme'

/** The boxes of a shipment, one row for each size. */
export const OrderBoxes = ({ boxes = [] }: { boxes: BoxCount[] | undefined }) =>
  boxes.map(({ size, quantity }) => (
    <BoxRow key={size} size={size}>
      <View style={styles.quantity}>
        <Text font="medium" color={colors.HEADING}>
          {quantity}
        </Text>
      </View>
    </BoxRow>
  ))

const styles = StyleSheet.create({
  quantity: {
    minWidth: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.card,
  },
})
