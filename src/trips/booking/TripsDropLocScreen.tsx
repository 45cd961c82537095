import { useOpenRoute, useParams } from '#/core/navigation'
import { DropPointsMap } from '#/places/DropPointsMap'
import { useDropPoints } from '#/places/useDropPoints'

/** Chooses the drop point of a trip, which has only one. */
export default function TripsDropLocScreen() {
  const { tripDetails, orderDetails } = useParams('TripsDropLocScreen')
  const openRoute = useOpenRoute()
  const drops = useDropPoints(1)

  const openSearch = (index: number) => {
    drops.activate(index)
    openRoute('TripsAutoCompleteLocScreen', { onGoBack: drops.getSelectedLocation, isDropLocation: true })
  }

  const confirmDrops = () => {
    if (drops.places.length === 0) openSearch(0)
    else openRoute('TripsSubmitOrderScreen', { tripDetails, orderDetails: drops.complete(orderDetails) })
  }

  return <DropPointsMap drops={drops} from={orderDetails} openSearch={openSearch} onConfirm={confirmDrops} />
}
