import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useProfilePicture } from '#/account/profile/useProfilePicture'
import nobody from '#/assets/images/defaultPic.png'
import { DropDownHolder } from '#/core/DropDownHolder'
import { t } from '#/core/translations'
import { pickPicture } from '#/platform/pictures'
import { Card } from '#/ui/Card'
import { Icon, type IconName } from '#/ui/Icon'
import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, shadows, touchSize } from '#/ui/theme'

type ProfilePictureProps = {
  /** After a pick that came to nothing the choice of sources stays open. */
  staysOpen?: boolean
}

/** The customer's picture, with the pencil that replaces it. */
export function ProfilePicture({ staysOpen = false }: ProfilePictureProps) {
  const { profilePic, isImgClicked, saveProfilePic } = useProfilePicture()
  const [isProfilePicModal, setIsProfilePicModal] = useState(false)
  const close = () => setIsProfilePicModal(false)

  const pick = async (from: 'gallery' | 'camera') => {
    try {
      const picked = await pickPicture(from, { crop: 440 })
      if (picked || !staysOpen) close()
      if (picked) await saveProfilePic(picked)
    } catch {
      if (!staysOpen) close()
      DropDownHolder.alert('error', t('Please_try_again'))
    }
  }

  return (
    <Card style={styles.card}>
      <View style={styles.ring}>
        <Picture
          source={profilePic ?? nobody}
          width={110}
          height={110}
          fit="cover"
          label={t('profile')}
          style={{ borderRadius: 55 }}
        />
        <Touchable
          accessibilityLabel={nameOf('changePicture')}
          disabled={isImgClicked}
          hitSlop={6}
          onPress={() => setIsProfilePicModal(true)}
          style={styles.badge}
        >
          {isImgClicked ? (
            <ActivityIndicator size="small" color={colors.WHITE_COLOR} />
          ) : (
            <Icon name="edit" size={18} color={colors.WHITE_COLOR} />
          )}
        </Touchable>
      </View>
      <Sheet open={isProfilePicModal} onClose={close} from="left" label={nameOf('changePicture')}>
        <IconButton icon="close" label={nameOf('close')} onPress={close} style={styles.cross} />
        <Row gap={12}>
          <Source icon="photo-library" label={t('Gallery')} onPress={() => void pick('gallery')} />
          <Source icon="photo-camera" label={t('Camera')} onPress={() => void pick('camera')} />
        </Row>
      </Sheet>
    </Card>
  )
}

const Source = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={label} onPress={onPress} style={styles.source}>
    <View style={styles.disc}>
      <Icon name={icon} color={colors.PRIMARY_GREEN} />
    </View>
    <Text size={16} color={colors.HEADING}>
      {label}
    </Text>
  </Touchable>
)

const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingVertical: 20 },
  ring: { padding: 3, borderWidth: 1, borderColor: colors.LINE, borderRadius: 60 },
  badge: {
    position: 'absolute',
    bottom: 0,
    end: 0,
    width: 36,
    height: 36,
    borderRadius: 18,
    borderWidth: 2,
    borderColor: colors.WHITE_COLOR,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.PRIMARY_GREEN,
    boxShadow: shadows.card,
  },
  cross: { alignSelf: 'flex-end', marginTop: -12, marginEnd: -12 },
  source: { flex: 1, minHeight: touchSize, alignItems: 'center', gap: 8, paddingVertical: 12 },
  disc: {
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.GREEN_TINT,
  },
})
