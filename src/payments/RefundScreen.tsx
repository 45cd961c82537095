import { StyleSheet } from 'react-native'
import stcPay from '#/assets/images/stcPay.png'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { amountText } from '#/core/money'
import { useScreenState } from '#/core/screen'
import { t } from '#/core/translations'
import { AddCardRow, Plus } from '#/payments/cards/AddCardRow'
import { AddedCards } from '#/payments/cards/AddedCards'
import { KnownBalance } from '#/payments/Known'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { dialog } from '#/platform/dialog'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** Meant for refunds of the balance to a saved card. The payment service cannot do this yet, and the button says so. */
export default function RefundScreen() {
  const [{ selectedCard, cvv }, set] = useScreenState({
    selectedCard: null as string | null,
    cvv: null as string | null,
  })
  const addCard = useAddCard('RefundScreen', {
    onReturn: (message) => DropDownHolder.alert('success', message),
    onRefused: showError,
  })

  return (
    <Screen style={{ gap: 12 }}>
      <Text variant="heading">{t('Select_mode')}</Text>
      <Card style={styles.modes}>
        <Row apart style={[styles.mode, { paddingStart: 32 }]}>
          <Text variant="row">{t('STC_PAY')}</Text>
          <Picture source={stcPay} width={28} height={28} />
        </Row>
        <Row style={styles.mode}>
          <Plus />
          <Text variant="row">{t('Apple_pay')}</Text>
        </Row>
        <AddCardRow label={t('Add_Card').toUpperCase()} onPress={addCard} />
      </Card>
      <AddedCards
        onRefused={(error) => dialog('error', error)}
        isSelected={({ cardNumber }) => cardNumber === selectedCard}
        onSelect={({ cardNumber }) => set({ selectedCard: cardNumber, cvv: null })}
        cvv={cvv}
        onChange={(typed) => set({ cvv: typed })}
        error={false}
        // Unlike `digitsPattern`, this one refuses Arabic digits.
        pattern={/^\d+$/}
        foot={
          <KnownBalance>
            {(balance) => (
              <FullButton
                text={`${t('Refund')} ${amountText(balance)}`}
                onPress={() => dialog('', "Don't test this feature, Not Integrated yet")}
                style={{ marginTop: 4, marginBottom: 12 }}
              />
            )}
          </KnownBalance>
        }
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  modes: { paddingVertical: 0 },
  mode: { minHeight: 56, borderBottomWidth: 1, borderBottomColor: colors.LINE },
})
