import { t } from '#/core/translations'
import { TextField, type TextFieldProps } from '#/ui/TextField'
import { colors } from '#/ui/theme'

/** The amount of a top-up, in whole riyals. */
export const AmountField = (props: TextFieldProps) => (
  <TextField
    kind="number"
    accessibilityLabel={t('Enter_the_amount_you_want_to_add')}
    placeholder={`100 ${t('SR')}`}
    {...props}
    style={{ height: 72 }}
    inputStyle={{ fontSize: 28, textAlign: 'center', color: colors.PRIMARY_GREEN }}
  />
)
