import { StyleSheet, View } from 'react-native'
import stcPay from '#/assets/images/stcPay.png'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { useScreenState } from '#/core/screen'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { AddCardRow } from '#/payments/cards/AddCardRow'
import { CardRow, cardKey } from '#/payments/cards/CardRow'
import { CvvField } from '#/payments/cards/CvvField'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { dialog } from '#/platform/dialog'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** Where the balance could go back to a saved card. The payment service cannot do it yet, and the button says so. */
export default function RefundScreen() {
  const { cardsList, balance } = useStore((state) => state.payments)
  const [{ selectedCard, cvv }, set] = useScreenState({
    selectedCard: null as string | null,
    cvv: null as string | null,
  })
  const { addCard, isCardAPI } = useAddCard('RefundScreen', {
    onReturn: (message) => DropDownHolder.alert('success', message),
    onRefused: showError,
    onListRefused: (error) => dialog('error', error),
  })

  return (
    <Screen style={{ gap: 12 }}>
      <Text variant="heading">{t('Select_mode')}</Text>
      <Card style={styles.modes}>
        <Row apart style={styles.mode}>
          <Text variant="row">{t('STC_PAY')}</Text>
          <Picture source={stcPay} width={28} height={28} />
        </Row>
        <Row style={styles.mode}>
          <Text variant="row">
            +{'\u2003'}
            {t('Apple_pay')}
          </Text>
        </Row>
        <AddCardRow label={t('Add_Card').toUpperCase()} onPress={addCard} />
      </Card>
      <Text variant="heading">{t('Added_cards').toUpperCase()}</Text>
      {isCardAPI ? (
        <LoadingIndicator />
      ) : !cardsList?.length ? (
        <Text align="center">{t('No_cards_are_added')}</Text>
      ) : (
        <Card style={styles.modes}>
          {cardsList.map((card) => (
            <View key={cardKey(card)}>
              <CardRow
                card={card}
                selected={selectedCard === card.cardNumber}
                onPress={() => set({ selectedCard: card.cardNumber, cvv: null })}
              >
                <CvvField cvv={cvv} onChange={(typed) => set({ cvv: typed })} error={false} pattern={/^\d+$/} />
              </CardRow>
              {selectedCard === card.cardNumber && (
                <FullButton
                  text={`${t('Refund')} ${balance} ${t('SR')}`}
                  onPress={() => dialog('', "Don't test this feature, Not Integrated yet")}
                  style={{ marginVertical: 12 }}
                />
              )}
            </View>
          ))}
        </Card>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  modes: { paddingVertical: 0 },
  mode: { minHeight: 56, borderBottomWidth: 1, borderBottomColor: colors.LINE },
})
