import { numberExtractor } from '#/core/digits'
import { t } from '#/core/translations'
import { withoutExtras } from '#/core/typing'
import { pickContactNumber } from '#/platform/contacts'
import type { useMarkedForm } from '#/ui/form/useMarkedForm'
import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { TextField } from '#/ui/TextField'
import { colors } from '#/ui/theme'

type ConsigneeFieldsProps<Field extends string> = {
  form: ReturnType<typeof useMarkedForm<Field>>
  /** The names of the form's fields for this consignee. */
  name: Field
  mobileNumber: Field
  autoFocus?: boolean
}

/** The name and the number of the person who receives the boxes. The number can come from the phone's contacts. */
export function ConsigneeFields<Field extends string>({
  form,
  name,
  mobileNumber,
  autoFocus,
}: ConsigneeFieldsProps<Field>) {
  const selectContact = async () => {
    const picked = await pickContactNumber()
    if (picked === undefined) return
    // Most contacts are saved with +966, but the form takes only numbers that begin with 0.
    const number = numberExtractor(withoutExtras('phone', picked))
    form.fill({ [mobileNumber]: number } as { [Name in Field]?: string | null })
  }
  return (
    <>
      <TextField kind="name" autoFocus={autoFocus} label={t('Name')} placeholder={t('Name')} {...form.field(name)} />
      <TextField
        kind="phone"
        label={t('Mobile_Number')}
        placeholder={t('Mobile_Number')}
        {...form.field(mobileNumber)}
        end={
          <IconButton
            icon="contacts"
            size={22}
            label={nameOf('contacts')}
            color={colors.PRIMARY_GREEN}
            onPress={() => void selectContact()}
            style={{ marginEnd: -12 }}
          />
        }
      />
    </>
  )
}
