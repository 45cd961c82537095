import { ScrollView, StyleSheet } from 'react-native'
import addAmount from '#/assets/images/addAmount.png'
import statement from '#/assets/images/statement.png'
import { LoginInSkip } from '#/auth/GuestSignIn/LoginInSkip'
import { useGuestSignIn } from '#/auth/GuestSignIn/useGuestSignIn'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { riyals } from '#/core/money'
import { useOpenRoute, useRouteResult, useTabBack } from '#/core/navigation'
import { currentTabAction, dispatch, StatubarTransulantAction, useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { KnownBalance } from '#/payments/Known'
import { LinkCard } from '#/payments/LinkCard'
import { getCardsList, getWalletBalance, renewBalance } from '#/payments/loaders'
import { SavedCards } from '#/payments/PaymentsScreen/SavedCards'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { Card } from '#/ui/Card'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, radii, shadows } from '#/ui/theme'

/** The Wallet tab: the balance, the saved cards, and links to top-ups, transactions and statements. */
export default function PaymentsScreen() {
  const { userID, registeredAs } = useProfile()
  const openRoute = useOpenRoute()
  const goBack = useTabBack()
  const { isLogin, openLogin, closeLogin } = useGuestSignIn()

  useRouteResult('PaymentScreen', ['isAmountAdded', 'paymentRes'], ({ isAmountAdded, paymentRes }) => {
    dispatch(currentTabAction(3))
    dispatch(StatubarTransulantAction(false))
    if (userID) {
      if (isAmountAdded || paymentRes) renewBalance()
      else void getWalletBalance()
      void getCardsList()
    }
    if (paymentRes?.success) DropDownHolder.alert('success', '', paymentRes.success)
    else if (paymentRes) DropDownHolder.alert('error', paymentRes.error ?? t('Something_went_wrong'))
  })

  const addCard = useAddCard('PaymentScreen', {
    onReturn: (message) => DropDownHolder.alert('success', message),
    onRefused: showError,
  })

  return (
    <Screen
      scrolls={false}
      header={<MainBackButtonHeader title={t('Payment')} isCurve isCurveBottom onPress={goBack} />}
      style={styles.body}
    >
      <ScrollView contentContainerStyle={styles.content}>
        <Card style={styles.balance}>
          <KnownBalance height={amountHeight}>
            {(balance) => (
              <>
                <Text variant="label" color={colors.PRIMARY_GREEN} align="center">
                  {t('SR')}
                </Text>
                <Text variant="amount" size={36} align="center">
                  {riyals(balance)}
                </Text>
              </>
            )}
          </KnownBalance>
          <Text variant="secondary">{t('Available_balance')}</Text>
        </Card>
        <Row gap={12} style={{ alignItems: 'stretch' }}>
          <Tile picture={addAmount} label={t('Add_Amount')} onPress={() => openRoute('AddAmountScreen')} />
          <Tile picture={statement} label={t('Statement')} onPress={() => openRoute('StatementScreen')} />
        </Row>
        <LinkCard label={t('All_Transactions')} onPress={() => openRoute('AllTransactionsScreen')} />
        {registeredAs === 'partner' && (
          <LinkCard label={t('Tovrak_partner_Earning')} onPress={() => openRoute('PartnerEarningDatesScreen')} />
        )}
        <SavedCards onAddCard={userID ? addCard : openLogin} />
      </ScrollView>
      <LoginInSkip open={isLogin} close={closeLogin} />
    </Screen>
  )
}

/** The height of the amount and its currency, which "Try again" replaces. */
const amountHeight = 68

const Tile = ({ picture, label, onPress }: { picture: number; label: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={label} onPress={onPress} style={styles.tile}>
    <Picture source={picture} width={44} height={44} />
    <Text variant="row" font="medium" align="center">
      {label}
    </Text>
  </Touchable>
)

const styles = StyleSheet.create({
  /** Overlaps the lower edge of the header. */
  body: { marginTop: -20 },
  content: { gap: 12, padding: edge, paddingTop: 0 },
  balance: { minHeight: 132, alignItems: 'center', justifyContent: 'center', gap: 2 },
  tile: {
    flex: 1,
    minHeight: 112,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 12,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.card,
  },
})
