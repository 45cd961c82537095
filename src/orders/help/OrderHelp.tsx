import { config } from '#/core/config'
import { useOpenRoute, useParams } from '#/core/navigation'
import type { HelpOption } from '#/core/records'
import { useLoad } from '#/core/screen'
import { helpApi } from '#/orders/api'
import { HelpList } from '#/orders/help/HelpList'

/** What the customer can cancel, depending on the page that opened the help. */
const cancelTypes = {
  request: { type: 'Cancel Request', label: 'Cancel_Request' },
  current: { type: 'Cancel Order', label: 'Cancel_Order' },
  driver: { type: 'Cancel Driver', label: 'Cancel_Driver' },
} as const

/** The help topics for an order, or for one of its drivers. */
export default function OrderHelp() {
  const { orderID, subRoleType, ...subject } = useParams('OrderHelp')
  const openRoute = useOpenRoute()
  const getHelpOptions = () => helpApi.helpOptions({ role: config.ROLE, subRoleType })
  const helpOptions = useLoad(getHelpOptions, { of: subRoleType })

  const openOption = (optionDetails: HelpOption) => {
    if (optionDetails.subOptions) openRoute('OrderSubHelp', { ...subject, ...cancelTypes[subRoleType], optionDetails })
    else openRoute('HelpConcern', { orderID, optionDetails })
  }

  return <HelpList options={helpOptions} onPress={openOption} />
}
