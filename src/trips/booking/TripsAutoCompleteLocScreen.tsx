import { useParams } from '#/core/navigation'
import { PlaceSearch } from '#/places/PlaceSearch'

/** Finds one place of a trip by its name or by a link. */
export default function TripsAutoCompleteLocScreen() {
  return <PlaceSearch params={useParams('TripsAutoCompleteLocScreen')} />
}
