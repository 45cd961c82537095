import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import mada from '#/assets/images/mada.png'
import stcPay from '#/assets/images/stcPay.png'
import visa from '#/assets/images/visa.png'
import { amountText, riyals } from '#/core/money'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { CardChoice } from '#/payments/cards/CardChoice'
import { cardRowHeight } from '#/payments/cards/CardRow'
import { KnownCards } from '#/payments/cards/KnownCards'
import { KnownBalance } from '#/payments/Known'
import { canSwitchWallet, type PaymentChoice, type PaymentMode, problemOf } from '#/payments/rules'
import type { PaymentRow } from '#/payments/sheet/rows'
import type { Payment } from '#/payments/sheet/usePaymentChoice'
import { dialog } from '#/platform/dialog'
import { FullButton } from '#/ui/FullButton'
import { Radio } from '#/ui/form/Radio'
import { Switch } from '#/ui/form/Switch'
import { nameFrom } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { pressable } from '#/ui/reachable'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { colors, radii } from '#/ui/theme'

type PaymentSheetProps = {
  open: boolean
  /** Called by a press outside, a drag or the back key, but not while `onContinue` runs. */
  onClose: () => void
  /** The result of `usePaymentChoice`. */
  payment: Payment
  /** Further ways to pay, listed above STC Pay. */
  rows?: PaymentRow[]
  /**
   * Pays by a complete choice, mostly through `usePaying`. The sheet is locked and its button busy until the promise
   * settles. The screen closes the sheet itself, or leaves it open for another try.
   */
  onContinue: (choice: PaymentChoice) => Promise<void>
  /** Opens the page for a new card: see `useAddCard`. */
  onAddCard: () => void
  /** Shown before the label of the row for a new card. */
  addCardSign?: ReactNode
  /** Called with the error text if the service refuses to list the saved cards. */
  onCardsRefused?: (error: string | undefined) => void
  buttonText?: string
  /** How many digits a card's security code needs at least. */
  cvvDigits?: number
  /** Called if the security code is missing, instead of marking its field. */
  onCodeMissing?: () => void
  onChoose?: (mode: PaymentMode) => void
}

/** Lets the customer choose how to pay. The sheet knows only the amount: the payment itself is sent by the screen. */
export function PaymentSheet({
  open,
  onClose,
  payment,
  rows = [],
  onContinue,
  onAddCard,
  addCardSign,
  onCardsRefused,
  buttonText = t('Continue'),
  cvvDigits = 3,
  onCodeMissing,
  onChoose,
}: PaymentSheetProps) {
  const { total, choice } = payment
  const cards = useStore((state) => state.payments.cardsList) ?? []
  const { height } = useWindowDimensions()
  const [isBusy, run] = useBusy()
  const [isMarked, setIsMarked] = useState(false)

  const choose = (mode: PaymentMode) => {
    setIsMarked(false)
    payment.choose(mode)
    onChoose?.(mode)
  }

  /** Scrolls to the chosen card when the keyboard opens, which would hide the field for its security code. */
  const list = useRef<ScrollView>(null)
  const showChosenCard = useEffectEvent(() => {
    const above = rows.length + 2 + cards.findIndex(({ cardNumber }) => cardNumber === choice.mode)
    list.current?.scrollTo({ y: (above - 1) * cardRowHeight })
  })
  useEffect(() => {
    const listening = Keyboard.addListener('keyboardDidShow', showChosenCard)
    return () => listening.remove()
  }, [])

  const submit = () => {
    const problem = problemOf(choice, cvvDigits)
    if (problem === 'nothing chosen') return dialog(t('Please_select_anyone_of_the_payment_mode'))
    if (problem === 'code missing') return onCodeMissing ? onCodeMissing() : setIsMarked(true)
    void run(() => onContinue(choice))
  }

  const askToWait = () => dialog(t('You_cannot_go_back_at_this_moment_please_wait_until_transaction_completed'))

  return (
    <Sheet
      open={open}
      onClose={onClose}
      locked={isBusy}
      onOutside={isBusy ? askToWait : undefined}
      scrolls={false}
      label={t('Tovrak_Pay')}
      footer={total !== undefined && <FullButton text={buttonText} loading={isBusy} onPress={submit} />}
    >
      {total !== undefined && (
        <View {...pressable(!isBusy)} style={{ flexShrink: 1 }}>
          <View style={styles.total}>
            <Text variant="row">{t('Total')}</Text>
            <Text variant="heading" font="bold">
              {amountText(total)}
            </Text>
          </View>
          <Wallet payment={payment} />
          <ScrollView
            ref={list}
            keyboardShouldPersistTaps="handled"
            // Not by `keyboardDismissMode`: browsers also take it for a drag when a field scrolls into view.
            onScrollBeginDrag={Keyboard.dismiss}
            style={{ flexGrow: 0, flexShrink: 1, maxHeight: height / 2 }}
          >
            {rows.map((row) => (
              <Row key={row.mode} {...row} selected={choice.mode === row.mode} onPress={() => choose(row.mode)} />
            ))}
            <Row
              label={t('STC_PAY').toUpperCase()}
              picture={<Picture source={stcPay} width={28} height={28} />}
              selected={choice.mode === 'stcpay'}
              onPress={() => choose('stcpay')}
            />
            <Row
              label={t('Add_Card')}
              sign={addCardSign}
              picture={
                <>
                  <Picture source={mada} width={44} height={18} />
                  <Picture source={visa} width={44} height={18} />
                </>
              }
              selected={false}
              onPress={onAddCard}
            />
            <KnownCards onRefused={onCardsRefused}>
              {(cards) => (
                <CardChoice
                  cards={cards}
                  isSelected={({ cardNumber }) => cardNumber === choice.mode}
                  onSelect={({ cardNumber }) => choose(cardNumber)}
                  cvv={choice.cvv}
                  onChange={(cvv) => payment.set({ cvv })}
                  error={isMarked && problemOf(choice, cvvDigits) !== undefined}
                />
              )}
            </KnownCards>
          </ScrollView>
        </View>
      )}
    </Sheet>
  )
}

/** The balance, with a switch to pay from the wallet. While the balance is unknown, a button loads it again. */
function Wallet({ payment: { total = 0, balance, choice, switchWallet } }: { payment: Payment }) {
  const isKnown = useStore((state) => state.payments.balance ?? null) !== null
  return (
    <View style={styles.wallet}>
      <View>
        <Text variant="label" color={colors.PRIMARY_GREEN}>
          {t('Tovrak_Pay')}
        </Text>
        <Text variant="amount">
          {isKnown ? riyals(balance) : '\u2013'}{' '}
          <Text variant="label" color={colors.PRIMARY_GREEN}>
            {t('SR')}
          </Text>
        </Text>
      </View>
      <KnownBalance>
        {() => (
          <Switch
            label={t('Tovrak_Pay')}
            on={choice.isWallet}
            disabled={!canSwitchWallet(choice, { total, balance })}
            onPress={switchWallet}
          />
        )}
      </KnownBalance>
    </View>
  )
}

type RowProps = Omit<PaymentRow, 'mode'> & { sign?: ReactNode; selected: boolean; onPress: () => void }

const Row = ({ label, sign, picture, note, ...radio }: RowProps) => (
  <View style={styles.row}>
    <Radio label={nameFrom(label, note)} {...radio}>
      {sign}
      <View style={{ flex: 1 }}>
        <Text variant="row" style={{ textTransform: 'capitalize' }}>
          {label}
        </Text>
        {note && <Text variant="secondary">{note}</Text>}
      </View>
      {picture}
    </Radio>
  </View>
)

const styles = StyleSheet.create({
  total: { flexDirection: 'row', justifyContent: 'space-between', paddingBottom: 12 },
  wallet: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: radii.control,
    backgroundColor: colors.GREEN_TINT,
  },
  row: {
    minHeight: cardRowHeight,
    justifyContent: 'center',
    paddingVertical: 6,
    borderBottomWidth: 1,
    borderBottomColor: colors.LINE,
  },
})
