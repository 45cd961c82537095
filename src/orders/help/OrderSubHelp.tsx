import { useOpenRoute, useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { helpApi } from '#/orders/api'
import { HelpList } from '#/orders/help/HelpList'

/** Asks why the customer wants to cancel. The reason is passed on to the screen that confirms it. */
export default function OrderSubHelp() {
  const { optionDetails, ...cancelled } = useParams('OrderSubHelp')
  const openRoute = useOpenRoute()
  const getHelpSubOptions = () => helpApi.subHelpOptions({ mainOptionID: optionDetails.id })
  const helpSubOptions = useLoad(getHelpSubOptions, { of: optionDetails.id })
  const screen = cancelled.order?.type === 'packet' ? 'CancelExpressOrder' : 'CancelOrder'

  return <HelpList options={helpSubOptions} onPress={(subject) => openRoute(screen, { ...cancelled, subject })} />
}
