import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { loadTitle } from '#/booking/choices/loads'
import type { RoutedDraft } from '#/booking/draft'
import { tooFarText } from '#/booking/placement/distance'
import { localized, truckName } from '#/core/language'
import { amountText } from '#/core/money'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Icon } from '#/ui/Icon'
import { nameFrom } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors, radii } from '#/ui/theme'
import { useIsLow } from '#/ui/useIsLow'

type OrderSummaryProps = {
  draft: RoutedDraft
  /** Shown beside the load: the price, or the reason why there is none. */
  price?: ReactNode
  /** The button to go on. */
  children: ReactNode
}

/** What is ordered: the truck, the insurance, the number of trucks and the load. */
export function OrderSummary({ draft, price, children }: OrderSummaryProps) {
  const { selectedTruckSize, selectedTruckType, selectedLoad, otherLoadType, valueOfGoods, truckCount } = draft
  const cell = useCell()
  return (
    <View style={{ gap: 8 }}>
      <Row>
        <Cell start={logoOf(selectedTruckSize)} text={localized(selectedTruckSize)} style={cell} />
        <Cell start={logoOf(selectedTruckType)} text={truckName(selectedTruckType)} style={cell} />
      </Row>
      <Row>
        <Cell
          start={<Icon name="verified-user" size={18} color={colors.PRIMARY_GREEN} />}
          text={amountText(valueOfGoods)}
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
        {price}
      </Row>
      {children}
    </View>
  )
}

/** Shown instead of the price if the route is too long for the small truck. */
export const TooFar = ({ limit }: { limit?: number }) => (
  <View style={useCell()}>
    <Text variant="secondary" numberOfLines={2} style={{ flex: 1 }}>
      {tooFarText(limit)}
    </Text>
  </View>
)

/** Shown instead of the confirm button. A press tells the customer what to change. */
export const CannotOrder = ({ onPress }: { onPress: () => void }) => (
  <FullButton
    text={t('cannot_order')}
    color={colors.MUTED_COLOR}
    textProps={{ style: { color: '#444444' } }}
    onPress={onPress}
  />
)

type CellProps = {
  start: ReactNode
  text: string
  /** Read aloud before the text, if the text does not explain itself. */
  label?: string
  style: StyleProp<ViewStyle>
}

const Cell = ({ start, text, label, style }: CellProps) => (
  <View accessible accessibilityLabel={nameFrom(label, text)} style={style}>
    {start}
    <Text numberOfLines={1} color={colors.HEADING}>
      {text}
    </Text>
  </View>
)

/** The style of one field of the summary. */
export const useCell = () => [styles.cell, useIsLow() && styles.low]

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
})
