import { ActivityIndicator, StyleSheet, View } from 'react-native'
import type { RoutedDraft } from '#/booking/draft'
import { netPrice } from '#/booking/placement/invoice'
import { CannotOrder, OrderSummary, TooFar, useCell } from '#/booking/placement/OrderSummary'
import type { InvoiceDetails } from '#/booking/placement/order'
import { amountText } from '#/core/money'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Icon } from '#/ui/Icon'
import { nameFrom } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors } from '#/ui/theme'

type OrderFooterProps = {
  draft: RoutedDraft
  invoice: InvoiceDetails | undefined
  /** Whether the route is too long for this truck. */
  isRefused: boolean
  /** Asks for the price again. Given if that has failed. */
  askAgain: (() => void) | undefined
  isBusy: boolean
  onPrice: () => void
  onConfirm: () => void
}

/** What is ordered and what it costs, with the button to confirm. */
export function OrderFooter({ draft, invoice, isRefused, askAgain, isBusy, onPrice, onConfirm }: OrderFooterProps) {
  const price = invoice && amountText(netPrice(invoice))
  const discount = Number(invoice?.discount) ? t('After_Discount') : undefined
  const cell = useCell()
  if (isRefused)
    return (
      <OrderSummary draft={draft} price={<TooFar />}>
        <CannotOrder onPress={onConfirm} />
      </OrderSummary>
    )
  if (askAgain)
    return (
      <OrderSummary draft={draft}>
        <FullButton text={t('Try_again')} onPress={askAgain} />
      </OrderSummary>
    )
  return (
    <OrderSummary
      draft={draft}
      price={
        <Touchable
          accessibilityLabel={nameFrom(t('Invoice'), price)}
          disabled={!invoice || isBusy}
          hitSlop={6}
          onPress={onPrice}
          style={[cell, styles.price]}
        >
          {invoice ? (
            <>
              <Text font="bold" color={colors.PRIMARY_GREEN} numberOfLines={1}>
                {price}
              </Text>
              <Icon name="receipt-long" size={18} color={colors.PRIMARY_GREEN} />
            </>
          ) : (
            <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />
          )}
        </Touchable>
      }
    >
      <FullButton
        text={t('confirm')}
        label={[price, discount, t('confirm')].filter(Boolean).join(' ')}
        loading={!invoice || isBusy}
        onPress={onConfirm}
      >
        <View>
          <Text variant="row" font="bold" color={colors.WHITE_COLOR} maxFontSizeMultiplier={1.1}>
            {price}
          </Text>
          {discount && (
            <Text variant="caption" color={colors.WHITE_COLOR} maxFontSizeMultiplier={1.1}>
              {discount}
            </Text>
          )}
        </View>
      </FullButton>
    </OrderSummary>
  )
}

const styles = StyleSheet.create({
  price: { justifyContent: 'space-between', backgroundColor: colors.GREEN_TINT },
})
