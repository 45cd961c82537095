import { StyleSheet, View } from 'react-native'
import { whileHere } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { pickPicture } from '#/platform/pictures'
import type { FileToSend, PictureOptions } from '#/platform/types'
import { Icon, type IconName } from '#/ui/Icon'
import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { Row } from '#/ui/Row'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, touchSize } from '#/ui/theme'

type PhotoSheetProps = {
  open: boolean
  onClose: () => void
  /** Gets the picture, after `onClose` has been called. */
  onPick: (picture: FileToSend) => void
  options?: PictureOptions
  from?: 'left' | 'bottom'
  /** Also closes if no picture was chosen. */
  closesAnyway?: boolean
}

/** Asks for a picture from the gallery or the camera. */
export const PhotoSheet = ({ open, from = 'left', ...sources }: PhotoSheetProps) => (
  <Sheet open={open} onClose={sources.onClose} from={from} label={nameOf('choosePicture')}>
    {from === 'left' && (
      <IconButton icon="close" label={nameOf('close')} onPress={sources.onClose} style={styles.cross} />
    )}
    <Sources {...sources} />
  </Sheet>
)

/** A component of its own, so that closing the sheet ends its `useBusy`. Only one picker can be open at a time. */
function Sources({ onClose, onPick, options, closesAnyway }: Omit<PhotoSheetProps, 'open' | 'from'>) {
  const [isBusy, run] = useBusy()
  const pick = (from: 'gallery' | 'camera') =>
    run(async () => {
      const picture = await whileHere(pickPicture(from, options))
      const isThere = picture && picture !== 'failed'
      if (picture === 'failed') DropDownHolder.alert('error', t('Please_try_again'))
      if (isThere || closesAnyway) onClose()
      if (isThere) onPick(picture)
    })

  return (
    <Row gap={12}>
      <Source icon="photo-library" label={t('Gallery')} disabled={isBusy} onPress={() => void pick('gallery')} />
      <Source icon="photo-camera" label={t('Camera')} disabled={isBusy} onPress={() => void pick('camera')} />
    </Row>
  )
}

type SourceProps = { icon: IconName; label: string; disabled: boolean; onPress: () => void }

const Source = ({ icon, label, ...press }: SourceProps) => (
  <Touchable accessibilityLabel={label} {...press} style={styles.source}>
    <View style={styles.disc}>
      <Icon name={icon} color={colors.PRIMARY_GREEN} />
    </View>
    <Text variant="row">{label}</Text>
  </Touchable>
)

const styles = StyleSheet.create({
  cross: { alignSelf: 'flex-end', marginTop: -12, marginEnd: -12 },
  source: { flex: 1, minHeight: touchSize, alignItems: 'center', gap: 8, paddingVertical: 12, borderRadius: 9 },
  disc: { ...disc(56), backgroundColor: colors.GREEN_TINT },
})
