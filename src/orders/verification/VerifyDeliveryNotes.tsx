/*
 * Shows a sheet with a text field and a button that stays disabled until the notes hold more than
 * spaces. The parent owns both the text and the open state, so this component only reports
 * changes, and onSubmit passes no text along.
 */
import { useWindowDimensions } from 'react-native'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Sheet } from '#/ui/Sheet'
import { TextField } from '#/ui/TextField'

type VerifyDeliveryNotesProps = {
  open: boolean
  onClose: () => void
  notes: string
  onChange: (notes: string) => void
  onSubmit: () => void
}

/** Asks the customer what was wrong with a delivery. */
export function VerifyDeliveryNotes({ open, onClose, notes, onChange, onSubmit }: VerifyDeliveryNotesProps) {
  // In a window 800 high the sheet is at least 320 high and the field at least 192.
  const height = useWindowDimensions().height * 0.4
  return (
    <Sheet
      open={open}
      onClose={onClose}
      label={t('feedback')}
      footer={<FullButton text={t('Submit')} disabled={!notes.trim()} onPress={onSubmit} />}
      style={{ minHeight: height }}
    >
      <TextField
        multiline
        autoFocus
        placeholder={t('feedback')}
        value={notes}
        onChangeText={onChange}
        style={{ minHeight: height * 0.6 }}
      />
    </Sheet>
  )
}
