import { StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import { isRightToLeft } from '#/platform/direction'
import { Text } from '#/ui/Text'
import { TextField, type TextFieldProps } from '#/ui/TextField'
import { colors, radii } from '#/ui/theme'

type NumberFieldProps = Pick<TextFieldProps, 'ref' | 'onChangeText' | 'error'> & {
  value: string | null
  /** Called by the submit key of the keyboard. */
  onSubmit: () => void
}

/** The field for a mobile number. The country code stands on its left in every language. */
export function NumberField({ value, onSubmit, ...field }: NumberFieldProps) {
  return (
    <View style={styles.step}>
      <Text variant="title">{t('Enter_Your_Mobile_Number')}</Text>
      <View style={[styles.row, isRightToLeft() && { flexDirection: 'row-reverse' }]}>
        <View style={styles.country}>
          <Text variant="row" rtl={{ size: 16 }} ltr>
            +966
          </Text>
        </View>
        <TextField
          kind="phone"
          accessibilityLabel={t('Enter_Your_Mobile_Number')}
          placeholder="5XXXXXXXX"
          autoFocus
          {...field}
          value={value ?? ''}
          submitBehavior="submit"
          onSubmitEditing={onSubmit}
          style={{ flex: 1 }}
          inputStyle={{ letterSpacing: 0.8 }}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  step: { gap: 16 },
  row: { flexDirection: 'row', gap: 8 },
  country: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
  },
})
