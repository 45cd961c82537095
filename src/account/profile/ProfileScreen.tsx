import { Keyboard, StyleSheet, View } from 'react-native'
import { OTPValidateModal } from '#/account/profile/OTPValidateModal'
import { ProfilePicture } from '#/account/profile/ProfilePicture'
import { ProfileRow } from '#/account/profile/ProfileRow'
import type { ProfileFields } from '#/account/profile/profileFields'
import { useProfileFields } from '#/account/profile/useProfileFields'
import { removeCountryCode } from '#/core/digits'
import { useGoBack, useParams } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { digitsPattern, emailTypingPattern } from '#/core/typing'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Screen } from '#/ui/Screen'
import { colors } from '#/ui/theme'

/** The profile of an individual or a partner. The picture can be replaced. Fields can only be edited with `isEdit`. */
export default function ProfileScreen() {
  const goBack = useGoBack()
  const profile = useProfile()
  const startsInEdit = useParams('ProfileScreen')?.isEdit ?? false
  const { isEdit, error, changeNoDetails, changeHandler, closeOTPValidateModal, ...fields } =
    useProfileFields(startsInEdit)

  const field = (name: keyof ProfileFields, pattern?: RegExp) => ({
    error: error[name] !== undefined,
    input: isEdit ? { value: fields[name], onChange: (text: string) => changeHandler(name, text, pattern) } : undefined,
  })

  return (
    <Screen
      header={
        <>
          <MainBackButtonHeader
            isCurve
            title={t('profile')}
            onPress={() => {
              Keyboard.dismiss()
              goBack()
            }}
          />
          <View style={styles.panelTop} />
        </>
      }
      style={{ paddingTop: 0 }}
    >
      <ProfilePicture staysOpen />
      <ProfileRow title={t('Name')} text={profile.userName} kind="name" autoFocus {...field('userName')} />
      <ProfileRow
        title={t('Mobile_Number')}
        text={removeCountryCode(profile.mobileNumber)}
        placeholder=""
        kind="phone"
        {...field('mobileNumber', digitsPattern)}
      />
      <ProfileRow title={t('Email')} text={profile.email} kind="email" {...field('emailId', emailTypingPattern)} />
      {profile.registeredAs === 'partner' && (
        <>
          <ProfileRow
            title={t('STC_PAY_Mobile_Number')}
            text={profile.stcMobileNumber}
            kind="number"
            {...field('stcMobileNumber', digitsPattern)}
          />
          <ProfileRow title={t('Store_Name')} text={profile.storeName} {...field('storeName')} />
          <ProfileRow title={t('Store_Loaction')} text={profile.storeLocation} {...field('storeLocation')} />
        </>
      )}
      <OTPValidateModal changeNoDetails={changeNoDetails} role={profile.registeredAs} close={closeOTPValidateModal} />
    </Screen>
  )
}

const styles = StyleSheet.create({
  panelTop: {
    height: 20,
    marginTop: -20,
    borderTopStartRadius: 20,
    borderTopEndRadius: 20,
    backgroundColor: colors.DEFAULT_BG_COLOR,
  },
})
