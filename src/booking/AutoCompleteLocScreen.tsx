import { useParams } from '#/core/navigation'
import { PlaceSearch } from '#/places/PlaceSearch'
import { SavedPlaces } from '#/places/SavedPlaces'

/** Finds one place by its name, by a link, or among the saved ones. */
export default function AutoCompleteLocScreen() {
  const params = useParams('AutoCompleteLocScreen')
  return (
    <PlaceSearch
      params={params}
      whenEmpty={(choose) => <SavedPlaces isDropLocation={params.isDropLocation === true} onChoose={choose} />}
    />
  )
}
