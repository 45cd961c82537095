import { Keyboard, StyleSheet, View } from 'react-native'
import { companyApi } from '#/company/api'
import { useCreditPayment } from '#/company/useCreditPayment'
import { config } from '#/core/config'
import { DropDownHolder, showError, showRefusal } from '#/core/DropDownHolder'
import { amountText } from '#/core/money'
import { useOpenRoute, useParams } from '#/core/navigation'
import type { SavedCard } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { AddCardRow } from '#/payments/cards/AddCardRow'
import { AddedCards } from '#/payments/cards/AddedCards'
import { cardKey } from '#/payments/cards/CardRow'
import { ApplePayButton, StcPayRow } from '#/payments/otherWays'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { dialog } from '#/platform/dialog'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { pressable } from '#/ui/reachable'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** Pays all the credit that a company has used, by a saved card, Apple Pay or STC Pay. */
export default function PayUsedCreditScreen() {
  const amount = Number(useParams('PayUsedCreditScreen').amount)
  const openRoute = useOpenRoute()
  const [{ selectedCard, cvv, error }, set, now] = useScreenState({
    selectedCard: undefined as SavedCard | undefined,
    cvv: null as string | null,
    error: { cvv: false },
  })

  const { isPaying, pay } = useCreditPayment('PayUsedCreditScreen')
  const addCard = useAddCard('PayUsedCreditScreen', {
    onReturn: (message) => DropDownHolder.alert('success', message),
    onRefused: showError,
  })

  const selectCard = (card: SavedCard) => set({ selectedCard: card, cvv: null, error: { cvv: false } })

  const payUsedCredit = async () => {
    const { selectedCard, cvv } = now()
    set({ error: { cvv: !cvv } })
    if (!selectedCard || !cvv) return
    Keyboard.dismiss()
    const { cardNumber } = selectedCard
    await pay(() => companyApi.paymentByCompany({ userID: customerID(), amount, cardNumber, cvv, version: 'V2' }), {
      onRefused: showRefusal,
    })
  }

  const payByApplePay = () =>
    pay((token) => companyApi.payUsedCreditUsingApplePay({ token, userID: customerID(), amount }), {
      applePay: { merchantId: config.APPLE_PAY_ID, amount },
      onPaid: () => {
        DropDownHolder.alert('success', t('credit_amount_paid_successfully'))
        openRoute('AccountSummaryScreen', { isPaid: true })
      },
      onRefused: showRefusal,
    })

  return (
    <Screen>
      <View {...pressable(!isPaying)} style={{ gap: 12 }}>
        <Text variant="heading">{t('Select_mode')}</Text>
        <Card style={styles.rows}>
          <StcPayRow onPress={() => openRoute('PayUsedCreditViaSTCPayScreen', { usedCredit: amount })} />
        </Card>
        <ApplePayButton loading={isPaying && !selectedCard} onPress={() => void payByApplePay()} />
        <Card style={styles.rows}>
          <AddCardRow label={t('Add_Card').toUpperCase()} onPress={addCard} />
        </Card>
        <AddedCards
          onRefused={(error) => dialog('error', error)}
          isSelected={(card) => selectedCard !== undefined && cardKey(selectedCard) === cardKey(card)}
          onSelect={selectCard}
          cvv={cvv}
          onChange={(typed) => set({ cvv: typed })}
          error={error.cvv}
          foot={
            <FullButton
              text={`${t('Pay')}\u00a0 ${amountText(amount)}`}
              loading={isPaying}
              onPress={() => void payUsedCredit()}
              style={styles.pay}
            />
          }
        />
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  rows: { paddingVertical: 0 },
  pay: { marginTop: 4, marginBottom: 12 },
})
