import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Sheet } from '#/ui/Sheet'
import { TextField } from '#/ui/TextField'

type CustomRatingProps = {
  visible: boolean
  onClosePress: () => void
  value: string
  onChangeText: (text: string) => void
  onSubmitPress: () => void
  isLoading: boolean
}

/** Asks for a comment on a rating. */
export const CustomRating = ({ visible, onClosePress, onSubmitPress, isLoading, ...comment }: CustomRatingProps) => (
  <Sheet
    open={visible}
    onClose={onClosePress}
    locked={isLoading}
    title={t('Rating')}
    footer={<FullButton text={t('Submit')} loading={isLoading} onPress={onSubmitPress} />}
  >
    <TextField
      multiline
      autoFocus
      label={t('Comment')}
      placeholder={t('Comment')}
      editable={!isLoading}
      style={{ minHeight: 120, maxHeight: 150 }}
      scrollEnabled
      {...comment}
    />
  </Sheet>
)
