import { View } from 'react-native'
import loading from '#/assets/animations/loading.json'
import { Animation } from '#/platform/Animation'

/** The app's own animation, in place of a list or a page that is on its way. */
export function LoadingIndicator() {
  return (
    <View style={{ width: 250, minHeight: 250, flexGrow: 1, alignSelf: 'center', justifyContent: 'center' }}>
      <Animation source={loading} autoPlay loop style={{ width: 250, height: 250 }} />
    </View>
  )
}
