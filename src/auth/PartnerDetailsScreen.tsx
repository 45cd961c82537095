import { StyleSheet } from 'react-native'
import { AccountAgreement } from '#/auth/Agreement'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { digitsPattern, emailPattern, emailTypingPattern } from '#/core/typing'
import { FullButton } from '#/ui/FullButton'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { Screen } from '#/ui/Screen'
import { TextField } from '#/ui/TextField'

const empty = { userName: null, emailId: null, stcMobileNumber: null, storeName: null, storeLocation: null }
const patterns = { emailId: emailTypingPattern, stcMobileNumber: digitsPattern }

/**
 * The first form of a new partner, who books trucks for the customers of a store. The next screen asks for the referral
 * code and creates the account.
 */
export default function PartnerDetailsScreen() {
  const openRoute = useOpenRoute()
  const { field, values, validation } = useMarkedForm(
    empty,
    {
      userName: ['required'],
      emailId: (email: string | null) => !emailPattern.test(email ?? '') && 'Invalid',
      stcMobileNumber: ['required'],
      storeName: ['required'],
    },
    patterns,
  )

  const saveUserDetails = async () => {
    const userID = customerID()
    if (!validation()) return DropDownHolder.alert('warn', t('Please_fill_all_details'))
    const { userName, emailId, stcMobileNumber, storeName, storeLocation } = values()
    openRoute('ReferralScreen', {
      details: {
        userID,
        name: userName ?? '',
        email: emailId ?? '',
        stcMobileNumber: stcMobileNumber ?? '',
        storeName: storeName ?? '',
        ...(storeLocation && { storeLocation }),
      },
    })
  }

  return (
    <Screen isForm>
      <TextField kind="name" label={t('Name')} placeholder={t('Name')} autoFocus {...field('userName')} />
      <TextField kind="email" label={t('Email_Id')} placeholder={t('Email_Id')} {...field('emailId')} />
      <TextField
        kind="phone"
        label={t('Enter_STC_Registered_Mobile_number')}
        placeholder={t('Enter_STC_Registered_Mobile_number')}
        {...field('stcMobileNumber')}
      />
      <TextField label={t('Store_Name')} placeholder={t('Store_Name')} {...field('storeName')} />
      <TextField
        label={t('Store_Loaction')}
        placeholder={t('Store_Loaction')}
        {...field('storeLocation')}
        onSubmitEditing={saveUserDetails}
      />
      <FullButton text={t('Create_Account')} onPress={saveUserDetails} style={styles.button} />
      <AccountAgreement />
    </Screen>
  )
}

const styles = StyleSheet.create({ button: { marginTop: 8 } })
