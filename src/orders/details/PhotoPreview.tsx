import { useWindowDimensions } from 'react-native'
import { t } from '#/core/translations'
import { Picture } from '#/ui/Picture'
import { Sheet } from '#/ui/Sheet'
import { colors } from '#/ui/theme'

/** Shows a photo in the width of the screen. */
export function PhotoPreview({ imgUrl, onClose }: { imgUrl: string | undefined; onClose: () => void }) {
  const width = useWindowDimensions().width - 30
  return (
    <Sheet open={!!imgUrl} onClose={onClose} from="left" isBare style={{ width, maxWidth: width }} label={t('Photos')}>
      <Picture source={imgUrl} width={width} height={width / 0.75} style={{ backgroundColor: colors.WHITE_COLOR }} />
    </Sheet>
  )
}
