import { StyleSheet, View } from 'react-native'
import { authApi } from '#/auth/api'
import { enterIfRegistered } from '#/auth/enterIfRegistered'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { listed } from '#/core/language'
import { enter, useOpenRoute } from '#/core/navigation'
import { customerID, keepSignedIn } from '#/core/session'
import { t } from '#/core/translations'
import { digitsPattern, emailTypingPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'
import { ExitPrompt, useExitPrompt } from '#/home/ExitPrompt'
import { FullButton } from '#/ui/FullButton'
import { Radio } from '#/ui/form/Radio'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Screen } from '#/ui/Screen'
import { TextField } from '#/ui/TextField'

const empty = {
  companyName: null,
  responsiblePerson: null,
  companyEmail: null,
  address: null,
  city: null,
  zipCode: null,
  vatNumber: null,
}
const patterns = { companyEmail: emailTypingPattern, zipCode: digitsPattern }

/** Registers a company. New customers come here after the code, and can change to the form for individuals. */
export default function CompanyDetailsScreen() {
  const openRoute = useOpenRoute()
  const exitPrompt = useExitPrompt({ onBack: false })
  const [isClicked, run] = useBusy()
  const { field, values, validation } = useMarkedForm(
    empty,
    { companyName: ['required'], responsiblePerson: ['required'], vatNumber: ['required'] },
    patterns,
  )

  const sendCompanyDetails = async () => {
    if (!validation()) return DropDownHolder.alert('warn', '', t('please_fill_all_details'))
    await run(register, async () => {
      if (!(await enterIfRegistered())) showError('server issue')
    })
  }

  const register = async () => {
    const { companyName, responsiblePerson, companyEmail, address, city, zipCode, vatNumber } = values()
    const reply = await authApi.companyRegistration({
      userID: customerID(),
      companyName: companyName ?? '',
      responsiblePersonName: responsiblePerson ?? '',
      companyEmail: companyEmail ?? '',
      vatNumber: vatNumber ?? '',
      address: address ?? undefined,
      city: city ?? undefined,
      zipCode: zipCode ?? undefined,
    })
    if (!reply.success) {
      showError(reply.error)
      return void enterIfRegistered()
    }
    DropDownHolder.alert(
      'success',
      listed(t('Hello'), responsiblePerson ?? ''),
      t('Your_company_account_created_successfully'),
    )
    keepSignedIn({ userID: reply.success.userID })
    // With the record, the dashboard greets the customer by his name. If that fails, the dashboard reads it.
    if (!(await enterIfRegistered())) enter('AppStackCompany')
  }

  return (
    <Screen
      header={<HeaderBackBtn title={t('Enter_Company_Details')} onPress={() => !isClicked && exitPrompt.onOpen()} />}
      isForm
    >
      <View role="radiogroup" aria-label={t('Select_type_of_user')} style={styles.kinds}>
        <View style={styles.kind}>
          <Radio label={t('Company')} selected onPress={() => {}} />
        </View>
        <View style={styles.kind}>
          <Radio label={t('Individual')} selected={false} onPress={() => openRoute('SignUpScreen')} />
        </View>
      </View>
      <TextField
        label={t('Company_Name').trim()}
        placeholder={t('Company_Name').trim()}
        autoFocus
        {...field('companyName')}
      />
      <TextField
        kind="name"
        label={t('Responsible_person_Name')}
        placeholder={t('Responsible_person_Name')}
        {...field('responsiblePerson')}
      />
      <TextField
        kind="email"
        label={t('Company_Email_ID')}
        placeholder={t('Company_Email_ID')}
        {...field('companyEmail')}
      />
      <TextField label={t('Address_line_1')} placeholder={t('Address_line_1')} {...field('address')} />
      <TextField label={t('City')} placeholder={t('City')} {...field('city')} />
      <TextField kind="number" label={t('Zip_Code')} placeholder={t('Zip_Code')} {...field('zipCode')} />
      <TextField label={t('VAT_Number')} placeholder={t('VAT_Number')} {...field('vatNumber')} />
      <FullButton text={t('DONE')} loading={isClicked} onPress={sendCompanyDetails} style={styles.button} />
      <ExitPrompt {...exitPrompt} />
    </Screen>
  )
}

const styles = StyleSheet.create({
  kinds: { flexDirection: 'row', gap: 16 },
  kind: { flex: 1 },
  button: { marginTop: 8 },
})
