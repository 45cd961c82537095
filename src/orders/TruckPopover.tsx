import { StyleSheet, View } from 'react-native'
import { orderText } from '#/core/language'
import type { TruckNames } from '#/core/records'
import { useLoad } from '#/core/screen'
import { t } from '#/core/translations'
import { ordersApi } from '#/orders/api'
import { Icon } from '#/ui/Icon'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { nameFrom } from '#/ui/names'
import { Popover } from '#/ui/Popover'
import { Text } from '#/ui/Text'
import { colors, edge, touchSize } from '#/ui/theme'

type TruckPopoverProps = {
  orderID: string
  names: TruckNames
  /** The order does not hold the names in all languages, so they are loaded. If that fails, `names` are shown. */
  loads?: boolean
}

/** A button that shows the size and the type of an order's truck. */
export const TruckPopover = ({ orderID, names, loads = false }: TruckPopoverProps) => (
  <Popover
    above
    width={260}
    anchor={<Icon name="info-outline" size={18} color={colors.SECONDARY} />}
    label={nameFrom(t('Truck_Size'), t('Truck_Type'), orderID)}
    style={styles.anchor}
  >
    {loads ? <AskedLines names={names} orderID={orderID} /> : <Lines names={names} />}
  </Popover>
)

/** Exists only while the popover is open, so that each opening loads the names. */
function AskedLines({ names, orderID }: { names: TruckNames; orderID: string }) {
  const getTruckTranslation = () => ordersApi.truckSizeTypeLanguageTranslation({ orderID })
  const { data, isLoading } = useLoad(getTruckTranslation, { onError: () => {} })
  return isLoading ? <LoadingIndicator /> : <Lines names={{ ...names, ...data }} />
}

const Lines = ({ names }: { names: TruckNames }) => (
  <View style={styles.lines}>
    <Text>{`${t('Truck_Size')} :\u2002${orderText(names, 'truckSize')}`}</Text>
    <Text>{`${t('Truck_Type')} :\u2002${orderText(names, 'truckType')}`}</Text>
  </View>
)

const styles = StyleSheet.create({
  anchor: { width: touchSize, height: touchSize, alignItems: 'center', justifyContent: 'center' },
  lines: { gap: 8, padding: edge },
})
