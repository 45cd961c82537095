import { StyleSheet, View } from 'react-native'
import { LoginInSkip } from '#/auth/GuestSignIn/LoginInSkip'
import { useGuestSignIn } from '#/auth/GuestSignIn/useGuestSignIn'
import { showError } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { AddCardRow } from '#/payments/cards/AddCardRow'
import { CardChoice } from '#/payments/cards/CardChoice'
import { cardKey } from '#/payments/cards/CardRow'
import { KnownCards } from '#/payments/cards/KnownCards'
import { ApplePayButton, StcPayRow } from '#/payments/otherWays'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { AmountField } from '#/payments/topUp/AmountField'
import { useTopUp } from '#/payments/topUp/useTopUp'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { pressable } from '#/ui/reachable'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** Tops up the wallet, by a saved card, Apple Pay or STC Pay. */
export default function AddAmountScreen() {
  const { userID } = useProfile()
  const openRoute = useOpenRoute()
  const { isLogin, openLogin, closeLogin } = useGuestSignIn()
  const topUp = useTopUp()
  const { amount, selectedCard, cvv, error } = topUp.state
  const addCard = useAddCard('AddAmountScreen', { onReturn: () => {}, onRefused: showError })

  /** For the buttons below the saved cards: deselects the chosen card, and asks a guest to sign in first. */
  const choose = (pay: () => void) => () => {
    topUp.change({ selectedCard: undefined })
    if (userID) pay()
    else openLogin()
  }

  return (
    <Screen
      title={t('Top_Up')}
      footer={
        selectedCard && (
          <FullButton text={t('Continue')} loading={topUp.isPaying} onPress={() => void topUp.payByCard()} />
        )
      }
    >
      <View {...pressable(!topUp.isPaying)} style={{ gap: 12 }}>
        <Text variant="heading">{t('Enter_the_amount_you_want_to_add')}</Text>
        <AmountField
          ref={topUp.amountField}
          value={amount ?? ''}
          onChangeText={topUp.typeAmount}
          error={error.amount}
        />
        <Text variant="heading" style={{ marginTop: 12 }}>
          {t('Select_Payment_mode')}
        </Text>
        <Card style={styles.modes}>
          <KnownCards>
            {(cards) => (
              <CardChoice
                cards={cards}
                isSelected={(card) => selectedCard !== undefined && cardKey(selectedCard) === cardKey(card)}
                onSelect={topUp.selectCard}
                cvv={cvv}
                onChange={(typed) => topUp.change({ cvv: typed })}
                error={error.cvv}
                goesOn
              />
            )}
          </KnownCards>
          <AddCardRow onPress={choose(addCard)} />
          <View style={styles.line} />
          <StcPayRow onPress={choose(() => openRoute('AddAmountSTCPayScreen'))} />
        </Card>
        <ApplePayButton loading={topUp.isPaying && !selectedCard} onPress={choose(() => void topUp.payByApplePay())} />
      </View>
      <LoginInSkip open={isLogin} close={closeLogin} />
    </Screen>
  )
}

const styles = StyleSheet.create({
  modes: { paddingVertical: 0 },
  line: { height: 1, backgroundColor: colors.LINE },
})
