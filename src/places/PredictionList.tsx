import { ScrollView, StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import { PlaceRow } from '#/places/PlaceRow'
import type { Prediction } from '#/places/useSearch'
import { Rows } from '#/ui/list/Rows'
import { Text } from '#/ui/Text'

type PredictionListProps = {
  /** Null before the first answer. */
  predictions: Prediction[] | null
  onChoose: (prediction: Prediction) => void
}

/** The places that match the typed text. */
export const PredictionList = ({ predictions, onChoose }: PredictionListProps) => (
  <ScrollView keyboardShouldPersistTaps="handled" style={{ flex: 1 }}>
    <Rows>
      {predictions?.map((prediction) => (
        <PlaceRow
          key={prediction.reference}
          name={prediction.structured_formatting.main_text}
          address={prediction.structured_formatting.secondary_text}
          onPress={() => onChoose(prediction)}
        />
      ))}
    </Rows>
    {predictions?.length === 0 && (
      <View style={styles.nothing}>
        <Text variant="heading">{t('Sorry_no_locations_found')}</Text>
        <Text variant="secondary">{t('Please_try_with_other_location')}</Text>
      </View>
    )}
  </ScrollView>
)

const styles = StyleSheet.create({ nothing: { alignItems: 'center', gap: 4, paddingTop: 48 } })
