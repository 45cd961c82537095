import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native'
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
import { colors, radii, touchSize } from '#/ui/theme'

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
  const confirm = [price, invoice?.discount ? t('After_Discount') : undefined, t('confirm')].filter(Boolean).join(' ')
  /** Of the button's text, which a discount makes long. */
  const size = useWindowDimensions().width < 360 ? 14 : 16
  return (
    <View style={{ gap: 8 }}>
      <Row>
        <Cell start={logoOf(selectedTruckSize)} text={localized(selectedTruckSize)} />
        <Cell start={logoOf(selectedTruckType)} text={truckName(selectedTruckType)} />
      </Row>
      <Row>
        <Cell
          start={<Icon name="verified-user" size={18} color={colors.PRIMARY_GREEN} />}
          text={`${valueOfGoods} ${t('SR')}`}
          label={t('insurance')}
        />
        <View style={[styles.cell, { justifyContent: 'space-between' }]}>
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
        />
        <Touchable
          accessibilityLabel={`${t('Invoice')}, ${price ?? ''}`}
          disabled={!invoice || isBusy}
          onPress={onPrice}
          style={[styles.cell, styles.price]}
        >
          <View style={styles.amount}>
            {price ? (
              <Text font="bold" rtl={{ size: 16, font: 'bold' }} color={colors.PRIMARY_GREEN} numberOfLines={1}>
                {price}
              </Text>
            ) : (
              !isRefused && <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />
            )}
          </View>
          {price && <Icon name="receipt-long" size={18} color={colors.PRIMARY_GREEN} />}
        </Touchable>
      </Row>
      <FullButton
        text={isRefused ? t('cannot_order') : confirm}
        loading={!isRefused && (!invoice || isBusy)}
        onPress={onConfirm}
        style={{ width: '100%' }}
        textProps={invoice?.discount ? { size, rtl: { size, font: 'bold' } } : undefined}
      />
    </View>
  )
}

type CellProps = {
  start: ReactNode
  text: string
  /** Read aloud before the text, where that does not say what it is. */
  label?: string
}

const Cell = ({ start, text, label }: CellProps) => (
  <View accessible accessibilityLabel={label ? `${label}, ${text}` : text} style={styles.cell}>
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
    paddingHorizontal: 12,
    borderRadius: radii.control,
    backgroundColor: colors.DEFAULT_BG_COLOR,
  },
  /** A long price on a narrow phone leaves no room for the sign beside it, which wraps out of sight. */
  price: { height: touchSize, flexWrap: 'wrap', overflow: 'hidden', backgroundColor: colors.GREEN_TINT },
  amount: { height: touchSize, flexGrow: 1, alignItems: 'flex-start', justifyContent: 'center' },
})
