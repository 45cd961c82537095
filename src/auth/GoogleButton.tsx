import { ActivityIndicator, StyleSheet } from 'react-native'
import googleLogo from '#/assets/images/googleLogo.jpg'
import { whileHere } from '#/core/client'
import { DropDownHolder } from '#/core/DropDownHolder'
import { t } from '#/core/translations'
import { googleSignIn } from '#/platform/googleSignIn'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, radii } from '#/ui/theme'

type GoogleButtonProps = { isClicked: boolean; onAccount: (account: { name: string; email: string }) => void }

/** Signs in with Google and hands on the name and the e-mail address of the account. */
export function GoogleButton({ isClicked, onAccount }: GoogleButtonProps) {
  const onPress = async () => {
    const answer = await whileHere(googleSignIn.signIn())
    if (answer.status !== 'signedIn') return explain(answer.status)
    const { name, email } = answer.account
    if (name && email) onAccount({ name, email })
  }

  return (
    <Touchable
      accessibilityLabel={t('Sign_in_with_Google')}
      accessibilityState={{ disabled: isClicked, busy: isClicked }}
      disabled={isClicked}
      onPress={onPress}
      style={styles.button}
    >
      {isClicked ? (
        <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />
      ) : (
        <>
          <Picture source={googleLogo} width={24} height={24} />
          <Text variant="heading" maxFontSizeMultiplier={1.1}>
            {t('Sign_in_with_Google')}
          </Text>
        </>
      )}
    </Touchable>
  )
}

function explain(status: 'cancelled' | 'inProgress' | 'notAvailable' | 'failed') {
  if (status === 'cancelled') {
    DropDownHolder.alert('warn', t('You_have_cancelled_google_sign'), t('Please_update_your_profile_to_place_orders'))
  } else if (status === 'inProgress') {
    DropDownHolder.alert('warn', t('SignIn_process_is_in_progress'))
  } else if (status === 'notAvailable') {
    DropDownHolder.alert('error', t('Sorry'), t('Play_Services_is_not_available'))
  } else {
    DropDownHolder.alert('error', t('Sorry'), t('Something_went_wrong_Please_Update_your_profile_to_place_orders'))
  }
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    height: 52,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
  },
})
