import { ScrollView } from 'react-native'
import { NoPlaceFound } from '#/places/NoPlaceFound'
import { PlaceRow } from '#/places/PlaceRow'
import type { Prediction } from '#/places/useSearch'

type PredictionListProps = {
  /** Null before the first answer. */
  predictions: Prediction[] | null
  onChoose: (prediction: Prediction) => void
}

/** The places that match the typed text. */
export const PredictionList = ({ predictions, onChoose }: PredictionListProps) => (
  <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag" style={{ flex: 1 }}>
    {predictions?.map((prediction) => (
      <PlaceRow
        key={prediction.reference}
        name={prediction.structured_formatting.main_text}
        address={prediction.structured_formatting.secondary_text}
        onPress={() => onChoose(prediction)}
      />
    ))}
    {predictions?.length === 0 && <NoPlaceFound />}
  </ScrollView>
)
