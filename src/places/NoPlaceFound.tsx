import { StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import { Text } from '#/ui/Text'

/** Says that no place matches the typed text. */
export const NoPlaceFound = () => (
  <View style={styles.nothing}>
    <Text variant="heading">{t('Sorry_no_locations_found')}</Text>
    <Text variant="secondary">{t('Please_try_with_other_location')}</Text>
  </View>
)

const styles = StyleSheet.create({ nothing: { alignItems: 'center', gap: 4, paddingTop: 48 } })
