import type { ReactNode } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { loadTitle } from '#/booking/choices/loads'
import type { RoutedDraft } from '#/booking/draft'
import { netPrice } from '#/booking/placement/invoice'
import type { InvoiceDetails } from '#/booking/placement/order'
import { localized, truckName } from '#/core/language'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Icon } from '#/ui/Icon'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, radii } from '#/ui/theme'
import { useIsLow } from '#/ui/useIsLow'

type OrderFooterProps = {
  draft: RoutedDraft
  invoice: InvoiceDetails | undefined
  /** The route is too long for this truck. */
  isRefused: boolean
  isBusy: boolean
  onPrice: () => void
  onConfirm: () => void
}

/** What is ordered, and what it costs. */
export function OrderFooter({ draft, invoice, isRefused, isBusy, onPrice, onConfirm }: OrderFooterProps) {
  const { selectedTruckSize, selectedTruckType, selectedLoad, otherLoadType, valueOfGoods, truckCount } = draft
  const price = invoice && `${netPrice(invoice)} ${t('SR')}`
  const discount = invoice?.discount ? t('After_Discount') : undefined
  const cell = [styles.cell, useIsLow() && styles.low]
  return (
    <View style={{ gap: 8 }}>
      <Row>
        <Cell start={logoOf(selectedTruckSize)} text={localized(selectedTruckSize)} style={cell} />
        <Cell start={logoOf(selectedTruckType)} text={truckName(selectedTruckType)} style={cell} />
      </Row>
      <Row>
        <Cell
          start={<Icon name="verified-user" size={18} color={colors.PRIMARY_GREEN} />}
          text={`${valueOfGoods} ${t('SR')}`}
          label={t('insurance')}
          style={cell}
        />
        <View style={[cell, { justifyContent: 'space-between' }]}>
          <Icon name="remove" size={16} color={colors.MUTED_COLOR} />
          <Text font="medium" color={colors.HEADING}>
            {truckCount}
          </Text>
          <Icon name="add" size={16} color={colors.MUTED_COLOR} />
        </View>
      </Row>
      <Row>
        <Cell
          start={<Icon name="inventory-2" size={18} color={colors.PRIMARY_GREEN} />}
          text={otherLoadType || loadTitle(selectedLoad)}
          style={cell}
        />
        {!isRefused && (
          <Touchable
            accessibilityLabel={`${t('Invoice')}, ${price ?? ''}`}
            disabled={!invoice || isBusy}
            hitSlop={4}
            onPress={onPrice}
            style={[cell, styles.price]}
          >
            {price ? (
              <>
                <Text font="bold" color={colors.PRIMARY_GREEN} numberOfLines={1} style={{ flexShrink: 1 }}>
                  {price}
                </Text>
                <Icon name="receipt-long" size={18} color={colors.PRIMARY_GREEN} />
              </>
            ) : (
              <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />
            )}
          </Touchable>
        )}
      </Row>
      {isRefused ? (
        <>
          <Text align="center">{t('Your_ride_is_more_than_75_KMS')}</Text>
          {/* A press says what helps. */}
          <FullButton
            text={t('cannot_order')}
            color={colors.MUTED_COLOR}
            textProps={{ style: { color: '#444444' } }}
            onPress={onConfirm}
          />
        </>
      ) : (
        <FullButton
          text={[price, discount, t('confirm')].filter(Boolean).join(' ')}
          loading={!invoice || isBusy}
          onPress={onConfirm}
        >
          <Row apart style={styles.confirm}>
            <View>
              <Text variant="row" font="bold" color={colors.WHITE_COLOR}>
                {price}
              </Text>
              {discount && (
                <Text variant="caption" color={colors.WHITE_COLOR}>
                  {discount}
                </Text>
              )}
            </View>
            <Text size={19} rtl={{ size: 22, font: 'bold' }} color={colors.WHITE_COLOR}>
              {t('confirm')}
            </Text>
          </Row>
        </FullButton>
      )}
    </View>
  )
}

type CellProps = {
  start: ReactNode
  text: string
  /** Read aloud before the text, where that does not say what it is. */
  label?: string
  style: StyleProp<ViewStyle>
}

const Cell = ({ start, text, label, style }: CellProps) => (
  <View accessible accessibilityLabel={label ? `${label}, ${text}` : text} style={style}>
    {start}
    <Text numberOfLines={1} color={colors.HEADING} style={{ flexShrink: 1 }}>
      {text}
    </Text>
  </View>
)

const logoOf = ({ imagePaths }: { imagePaths: { logo: string } }) => (
  <Picture source={imagePaths.logo} turns width={40} height={24} />
)

const styles = StyleSheet.create({
  cell: {
    flex: 1,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 8,
    borderRadius: radii.control,
    backgroundColor: colors.DEFAULT_BG_COLOR,
  },
  low: { height: 36 },
  price: { justifyContent: 'space-between', backgroundColor: colors.GREEN_TINT },
  confirm: { alignSelf: 'stretch', paddingHorizontal: 16 },
})
