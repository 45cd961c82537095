import { StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'

type ValueSheetProps = {
  open: boolean
  onClose: () => void
  /** Called by "DONE", if it does more than close the sheet. */
  onDone?: () => void
  valueOfGoods: string | null
  onType: (text: string) => void
}

/** Asks for the value of the goods, for their insurance. */
export const ValueSheet = ({ open, onClose, onDone = onClose, valueOfGoods, onType }: ValueSheetProps) => (
  <Sheet open={open} onClose={onClose} title={t('insurance')}>
    <View style={styles.content}>
      <Text>{t('Please_Enter_the_value_of_your_products')}</Text>
      <TextField
        kind="number"
        autoFocus
        accessibilityLabel={t('Please_Enter_the_value_of_your_products')}
        placeholder={t('Example_58000_SR')}
        value={valueOfGoods ?? ''}
        onChangeText={onType}
        onSubmitEditing={onDone}
      />
      <Text variant="secondary">{t('According_to_value_of_products_we_will_provide_you_insurance')}</Text>
      <FullButton text={t('DONE')} onPress={onDone} style={styles.done} />
    </View>
  </Sheet>
)

const styles = StyleSheet.create({
  content: { gap: 12, paddingTop: 8 },
  done: { marginTop: 4 },
})
