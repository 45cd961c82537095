import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { DeleteMyAccount } from '#/account/DeleteMyAccount'
import language from '#/assets/images/Settings/language_icon.png'
import logoutIcon from '#/assets/images/Settings/logout_icon.png'
import policy from '#/assets/images/Settings/privacy-policy.png'
import terms from '#/assets/images/Settings/terms_icon.png'
import user from '#/assets/images/Settings/user_icon.png'
import { LoginInSkip } from '#/auth/GuestSignIn/LoginInSkip'
import { useGuestSignIn } from '#/auth/GuestSignIn/useGuestSignIn'
import { useOpenRoute } from '#/core/navigation'
import { isOwner } from '#/core/rights'
import { useScreenState } from '#/core/screen'
import { onSessionEnd, person, signOut } from '#/core/session'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { Card } from '#/ui/Card'
import { ConfirmSheet } from '#/ui/ConfirmSheet'
import { backwards, Icon } from '#/ui/Icon'
import { MenuRow } from '#/ui/MenuRow'
import { Screen } from '#/ui/Screen'
import { TextButton } from '#/ui/TextButton'
import { colors } from '#/ui/theme'

/** The settings menu, for guests too. */
export default function SettingsScreen() {
  const openRoute = useOpenRoute()
  const profile = useProfile()
  const { userID, registeredAs } = profile
  const { isLogin, openLogin, closeLogin } = useGuestSignIn()
  const [{ isLogoutModal, isDeleteModal }, set] = useScreenState({ isLogoutModal: false, isDeleteModal: false })
  const [isClicked, run] = useBusy()

  /** Opens the sign-in screen half a second after signing out, when the sheet with the question has slid away. */
  const logout = () => run(() => signOut(500))
  useEffect(() => onSessionEnd(() => set({ isLogoutModal: false })), [set])

  const openProfile = () => {
    if (!userID) openLogin()
    else if (registeredAs === 'company') openRoute('CompanyProfile')
    else openRoute('ProfileScreen')
  }

  const chevron = <Icon name={backwards('chevron-right', 'chevron-left')} color={colors.SECONDARY} />

  return (
    <Screen
      title={t('settings')}
      footer={
        userID && (
          <TextButton
            text={t('Delete_My_Account')}
            color={colors.SECONDARY}
            onPress={() => set({ isDeleteModal: true })}
          />
        )
      }
    >
      <Card style={styles.rows}>
        <MenuRow picture={language} label={t('language')} end={chevron} onPress={() => openRoute('LanguageScreen')} />
        {isOwner(profile) && <MenuRow picture={user} label={t('profile')} end={chevron} onPress={openProfile} />}
        <MenuRow
          picture={policy}
          label={t('policy_and_security')}
          end={chevron}
          onPress={() => openRoute('PolicyScreen')}
        />
        <MenuRow picture={terms} label={t('Terms_of_use')} end={chevron} onPress={() => openRoute('TermsScreen')} />
        {person.registeredAs ? (
          <MenuRow
            picture={logoutIcon}
            turns
            label={t('Log_out')}
            end={chevron}
            onPress={() => set({ isLogoutModal: true })}
          />
        ) : (
          <MenuRow picture={logoutIcon} turns label={t('login')} end={chevron} onPress={openLogin} />
        )}
      </Card>

      <ConfirmSheet
        open={isLogoutModal}
        question={t('Are_you_sure_you_want_to_logout')}
        loading={isClicked}
        onYes={() => void logout()}
        onClose={() => set({ isLogoutModal: false })}
      />
      <DeleteMyAccount open={isDeleteModal} close={() => set({ isDeleteModal: false })} logout={() => void logout()} />
      <LoginInSkip open={isLogin} close={closeLogin} />
    </Screen>
  )
}

const styles = StyleSheet.create({
  rows: { padding: 0, overflow: 'hidden' },
})
