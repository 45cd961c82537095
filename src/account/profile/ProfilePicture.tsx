import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useProfilePicture } from '#/account/profile/useProfilePicture'
import { t } from '#/core/translations'
import { Card } from '#/ui/Card'
import { Face } from '#/ui/Face'
import { Icon } from '#/ui/Icon'
import { nameOf } from '#/ui/names'
import { PhotoSheet } from '#/ui/PhotoSheet'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, shadows } from '#/ui/theme'

type ProfilePictureProps = {
  /** Keeps the sheet with gallery and camera open when the customer comes back without a picture. */
  staysOpen?: boolean
}

/** The customer's picture, with a button to replace it. */
export function ProfilePicture({ staysOpen = false }: ProfilePictureProps) {
  const { profilePic, isImgClicked, saveProfilePic } = useProfilePicture()
  const [isProfilePicModal, setIsProfilePicModal] = useState(false)

  return (
    <Card style={styles.card}>
      <View style={styles.ring}>
        <Face picture={profilePic} size={110} label={t('profile')} />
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
      <PhotoSheet
        open={isProfilePicModal}
        onClose={() => setIsProfilePicModal(false)}
        onPick={(picked) => void saveProfilePic(picked)}
        options={{ crop: 440 }}
        closesAnyway={!staysOpen}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingVertical: 20 },
  ring: { padding: 3, borderWidth: 1, borderColor: colors.LINE, borderRadius: 60 },
  badge: {
    position: 'absolute',
    bottom: 0,
    end: 0,
    ...disc(36),
    borderWidth: 2,
    borderColor: colors.WHITE_COLOR,
    backgroundColor: colors.PRIMARY_GREEN,
    boxShadow: shadows.card,
  },
})
