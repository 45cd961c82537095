import { StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import { acceptText, digitsPattern } from '#/core/typing'
import { Icon } from '#/ui/Icon'
import { Popover } from '#/ui/Popover'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { colors, touchSize } from '#/ui/theme'

type CvvFieldProps = {
  cvv: string | null
  onChange: (cvv: string | null) => void
  error: boolean
  /** Changes that do not match the pattern are ignored. */
  pattern?: RegExp
}

/** The field for the security code of a card, with a hint where to find the code. */
export const CvvField = ({ cvv, onChange, error, pattern = digitsPattern }: CvvFieldProps) => (
  <View style={styles.row}>
    <TextField
      kind="number"
      secureTextEntry
      autoFocus
      maxLength={4}
      maxFontSizeMultiplier={1}
      placeholder={t('Enter_CVV')}
      value={cvv ?? ''}
      onChangeText={(text) => onChange(acceptText(cvv, text, pattern))}
      error={error}
      style={styles.field}
      inputStyle={{ fontSize: 14 }}
    />
    <Popover
      above
      label={t('You_can_find_the_cvv_at_back_of_your_card')}
      anchor={<Icon name="info" size={20} color={colors.MUTED_COLOR} />}
      style={styles.info}
    >
      <Text style={styles.hint}>{t('You_can_find_the_cvv_at_back_of_your_card')}</Text>
    </Popover>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  field: { width: 116, height: touchSize },
  info: { width: touchSize, height: touchSize, alignItems: 'flex-end', justifyContent: 'center' },
  hint: { padding: 12 },
})
