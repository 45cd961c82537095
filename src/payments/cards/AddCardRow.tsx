import { StyleSheet } from 'react-native'
import mada from '#/assets/images/mada.png'
import visa from '#/assets/images/visa.png'
import { t } from '#/core/translations'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors } from '#/ui/theme'

type AddCardRowProps = { label?: string; onPress: () => void }

/** Opens the page for a new card. */
export const AddCardRow = ({ label = t('Add_Card'), onPress }: AddCardRowProps) => (
  <Touchable accessibilityLabel={label} onPress={onPress} style={styles.row}>
    <Plus />
    <Text variant="row" style={{ flex: 1 }}>
      {label}
    </Text>
    <Picture source={mada} width={44} height={18} />
    <Picture source={visa} width={44} height={18} />
  </Touchable>
)

/** The sign before a way to pay that can be added. It stands below the ring of a `Radio`. */
export const Plus = () => (
  <Text variant="row" color={colors.PRIMARY_GREEN} align="center" style={styles.sign}>
    +
  </Text>
)

const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 8 },
  sign: { width: 20, marginEnd: 4 },
})
