import { StyleSheet, View } from 'react-native'
import { Card } from '#/ui/Card'
import { Text } from '#/ui/Text'
import { TextField, type TextFieldProps } from '#/ui/TextField'
import { colors, radii } from '#/ui/theme'

type ProfileRowProps = Pick<TextFieldProps, 'kind' | 'error' | 'autoFocus' | 'placeholder' | 'editable'> & {
  title: string
  /** Shown while the field cannot be edited. */
  text: string | null | undefined
  /** Makes the field editable. */
  input?: { value: string | null; onChange: (text: string) => void }
}

/** One field of a profile: its title above the saved value, or above a text field. */
export const ProfileRow = ({ title, text, input, placeholder = title, ...field }: ProfileRowProps) => (
  <View style={styles.row}>
    <Text rtl={{ size: 18 }}>{title}</Text>
    {input ? (
      <TextField
        accessibilityLabel={title}
        placeholder={placeholder}
        value={input.value ?? ''}
        onChangeText={input.onChange}
        style={{ borderRadius: radii.card }}
        {...field}
      />
    ) : (
      <Card style={styles.value}>
        <Text variant="row" rtl={{ size: 16 }} color={text ? colors.HEADING : colors.MUTED_COLOR}>
          {text || placeholder}
        </Text>
      </Card>
    )}
  </View>
)

const styles = StyleSheet.create({
  row: { gap: 6, marginTop: 16 },
  value: { minHeight: 50, justifyContent: 'center', paddingVertical: 8, paddingHorizontal: 12 },
})
