import type { OrderRecord } from '#/core/records'
import { t } from '#/core/translations'
import { IconButton } from '#/ui/IconButton'
import { nameFrom } from '#/ui/names'
import { colors } from '#/ui/theme'

type NameHeartProps = { order: OrderRecord; onPress: (orderID: string) => void }

/** Gives an order a name. The heart is filled once the order has one. */
export const NameHeart = ({ order: { orderID, orderName }, onPress }: NameHeartProps) => (
  <IconButton
    icon={orderName ? 'favorite' : 'favorite-outline'}
    label={nameFrom(t('Add_Name'), orderName || orderID)}
    size={22}
    color={colors.ERROR}
    onPress={() => onPress(orderID)}
    style={{ marginVertical: -10, marginEnd: -10 }}
  />
)
