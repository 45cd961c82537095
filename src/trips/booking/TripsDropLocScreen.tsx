import { useOpenRoute, useParams } from '#/core/navigation'
import { DropPointsMap } from '#/places/DropPointsMap'
import { useDropPoints } from '#/places/useDropPoints'

/** Where the goods of a trip go: one stop. */
export default function TripsDropLocScreen() {
  const { tripDetails, orderDetails } = useParams('TripsDropLocScreen')
  const openRoute = useOpenRoute()
  const drops = useDropPoints(1)

  const openSearch = (index: number) => {
    drops.activate(index)
    openRoute('TripsAutoCompleteLocScreen', { onGoBack: drops.getSelectedLocation, isDropLocation: true })
  }

  const detailsValidation = () => {
    if (drops.places.length === 0) openSearch(0)
    else openRoute('TripsSubmitOrderScreen', { tripDetails, orderDetails: drops.complete(orderDetails) })
  }

  return <DropPointsMap drops={drops} from={orderDetails} openSearch={openSearch} onConfirm={detailsValidation} />
}
