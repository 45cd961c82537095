import { View } from 'react-native'
import { useLoad } from '#/core/screen'
import { Loaded } from '#/ui/Loaded'

/**
 * Stands in a panel in place of choices that could not be loaded when the app started. Loads them into the store, or
 * offers another try. `load` itself tells the customer of a refusal.
 */
export const CatalogueLoader = ({ load }: { load: Parameters<typeof useLoad>[0] }) => (
  <View style={{ height: 300 }}>
    <Loaded from={useLoad(load, { onError() {} })}>{() => null}</Loaded>
  </View>
)
