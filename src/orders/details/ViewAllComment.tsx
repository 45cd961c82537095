import { t } from '#/core/translations'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'

type ViewAllCommentProps = { visible: boolean; onClosePress: () => void; comment: string; rating: number }

/** Shows the whole text of a long comment. */
export const ViewAllComment = ({ visible, onClosePress, comment, rating }: ViewAllCommentProps) => (
  <Sheet open={visible} onClose={onClosePress} title={t('Comment')}>
    <Text variant="secondary" align="center">{`( ${t('Rating')}: ${rating}/5 )`}</Text>
    <Text style={{ paddingVertical: 16 }}>{comment}</Text>
  </Sheet>
)
