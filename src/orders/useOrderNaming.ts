import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { ordersApi } from '#/orders/api'
import { nameOrder } from '#/orders/lists'

/** Gives an order a name. The customer finds it by this name among the favourite bookings. */
export function useOrderNaming(onNamed: () => void) {
  const [isNaming, run] = useBusy()

  const addOrderName = (orderID: string, orderName: string) =>
    run(async () => {
      const reply = await ordersApi.addOrderName({ userID: customerID(), orderName, orderID })
      if (!reply.success) return showError(reply.error)
      nameOrder(orderID, orderName)
      onNamed()
      DropDownHolder.alert('success', '', t('Order_Name_is_updated_successfully'))
    })

  return [isNaming, addOrderName] as const
}
