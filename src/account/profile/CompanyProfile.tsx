import { ActivityIndicator } from 'react-native'
import { OTPValidateModal } from '#/account/profile/OTPValidateModal'
import { ProfilePicture } from '#/account/profile/ProfilePicture'
import { ProfileRow } from '#/account/profile/ProfileRow'
import { type CompanyFields, useCompanyFields } from '#/account/profile/useCompanyFields'
import { leftToRight } from '#/core/digits'
import { useParams } from '#/core/navigation'
import { isOwner } from '#/core/rights'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { digitsPattern, emailTypingPattern } from '#/core/typing'
import { ignoreDoubleTap } from '#/ui/DoubleTapGuard'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { TextButton } from '#/ui/TextButton'
import { colors } from '#/ui/theme'

/** The profile of a company. Only its owner can edit the fields; its employees can replace their picture. */
export default function CompanyProfile() {
  const profile = useProfile()
  const canEdit = isOwner(profile)
  const startsInEdit = useParams('CompanyProfile')?.isEdit ?? false
  const {
    isEdit,
    isClicked,
    changeNoDetails,
    setIsEdit,
    changeHandler,
    saveCompanyDetails,
    closeOTPValidateModal,
    ...fields
  } = useCompanyFields(startsInEdit)

  const field = (name: keyof CompanyFields, pattern?: RegExp) => ({
    text: fields[name],
    // If the customer loses the role of the owner while he types, "Save" is gone, and the fields close.
    input:
      canEdit && isEdit
        ? { value: fields[name], onChange: (text: string) => changeHandler(name, text, pattern) }
        : undefined,
    editable: !isClicked,
  })

  const edit = () => {
    // "Save" appears where "Edit" was, and must not take the second press of a double tap.
    ignoreDoubleTap()
    setIsEdit()
  }
  const editOrSave = isEdit ? (
    <Row gap={4}>
      {isClicked && <ActivityIndicator size="small" color={colors.WHITE_COLOR} />}
      <TextButton
        text={t('Save')}
        size={16}
        color={colors.WHITE_COLOR}
        disabled={isClicked}
        onPress={() => void saveCompanyDetails()}
      />
    </Row>
  ) : (
    <TextButton text={t('Edit')} size={16} color={colors.WHITE_COLOR} onPress={edit} />
  )

  return (
    <Screen title={t('profile')} headerEnd={canEdit && editOrSave}>
      <ProfilePicture />
      <ProfileRow title={t('Company_Name').trim()} autoFocus {...field('companyName')} />
      <ProfileRow
        title={t('Mobile_Number')}
        kind="phone"
        {...field('mobileNumber', digitsPattern)}
        text={leftToRight(`+${fields.mobileNumber ?? t('Mobile_Number')}`)}
      />
      <ProfileRow title={t('Responsible_person_Name')} kind="name" {...field('userName')} />
      <ProfileRow title={t('Company_Email_ID')} kind="email" {...field('companyEmail', emailTypingPattern)} />
      <ProfileRow title={t('Address_line_1')} {...field('address')} />
      <ProfileRow title={t('City')} {...field('city')} />
      <ProfileRow title={t('Zip_Code')} kind="number" {...field('zipCode', digitsPattern)} />
      {canEdit && <ProfileRow title={t('VAT_Number')} {...field('vatNumber')} />}
      <OTPValidateModal changeNoDetails={changeNoDetails} role={profile.registeredAs} close={closeOTPValidateModal} />
    </Screen>
  )
}
