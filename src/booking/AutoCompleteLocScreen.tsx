import { useParams } from '#/core/navigation'
import { PlaceSearch } from '#/places/PlaceSearch'
import { SavedPlaces } from '#/places/SavedPlaces'

/** Finds a place by its name, by a map link, or in the list of saved places. */
export default function AutoCompleteLocScreen() {
  const params = useParams('AutoCompleteLocScreen')
  return (
    <PlaceSearch
      params={params}
      whenEmpty={(choose) => <SavedPlaces isDropLocation={params.isDropLocation === true} onChoose={choose} />}
    />
  )
}
