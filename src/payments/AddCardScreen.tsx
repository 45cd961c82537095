import { StyleSheet, View } from 'react-native'
import mada from '#/assets/images/mada.png'
import visa from '#/assets/images/visa.png'
import { DropDownHolder } from '#/core/DropDownHolder'
import { t, tText } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { TextField, type TextFieldProps } from '#/ui/TextField'
import { colors } from '#/ui/theme'

/** Unlike `digitsPattern`, this one refuses Arabic digits. */
const digits = /^\d+$/
const letters = /^[a-zA-Z]+[a-zA-Z_\s]*$/

/**
 * A form for a new card that saves nothing: its button shows an error. Cards are added on the payment service's page.
 */
export default function AddCardScreen() {
  const form = useMarkedForm(
    { cardNumber: null, expiryDate: null, cvv: null, cardHolderName: null, countryOrRegion: null },
    {},
    { cardNumber: digits, expiryDate: /^[\d/]+$/, cvv: digits, cardHolderName: letters, countryOrRegion: letters },
  )
  const addCard = () => DropDownHolder.alert('error', t('Something_went_wrong'))

  return (
    <Screen
      isForm
      footer={
        <Text align="center" variant="secondary">
          {t('All_your_information_is_safe_and_secured')}
        </Text>
      }
    >
      <Line kind="number" placeholder={t('Enter_Card_Number')} {...form.field('cardNumber')} />
      <Row gap={16}>
        <View style={{ flex: 3 }}>
          <Line kind="phone" placeholder={t('Expiry_date_mm_yyyy')} {...form.field('expiryDate')} />
        </View>
        <View style={{ flex: 2 }}>
          <Line kind="number" placeholder="CVC/CVV" secureTextEntry maxLength={4} {...form.field('cvv')} />
        </View>
      </Row>
      <Line placeholder={tText('Card_holder_name')} {...form.field('cardHolderName')} />
      <Line placeholder={t('Country_Region')} {...form.field('countryOrRegion')} />
      <FullButton text={t('Save')} onPress={addCard} style={{ marginTop: 8 }} />
      <Row>
        <Text>{tText('We_Accept')}:</Text>
        <Picture source={mada} width={44} height={18} style={styles.mark} />
        <Picture source={visa} width={44} height={18} style={styles.mark} />
      </Row>
      <Text variant="secondary">
        {t(
          'To_verify_card_a_small_amount_will_be_charged_to_it_After_verification_the_amount_will_be_automatically_refunded',
        ).trim()}
      </Text>
    </Screen>
  )
}

const Line = (props: TextFieldProps) => <TextField {...props} style={styles.line} inputStyle={{ fontSize: 14 }} />

const styles = StyleSheet.create({
  line: { borderRadius: 0, borderTopWidth: 0, borderStartWidth: 0, borderEndWidth: 0 },
  mark: { padding: 4, borderRadius: 4, backgroundColor: colors.WHITE_COLOR },
})
