import { View } from 'react-native'
import loading from '#/assets/animations/loading.json'
import { Animation } from '#/platform/Animation'
import { isRightToLeft } from '#/platform/direction'
import { nameOf } from '#/ui/names'

/** The app's own animation, for lists and pages that are loading. */
export function LoadingIndicator() {
  /** Mirrored, so that the truck always drives in the reading direction. */
  const turned = isRightToLeft() && { transform: [{ scaleX: -1 }] }
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={nameOf('pleaseWait')}
      style={{ width: 250, minHeight: 250, flexGrow: 1, alignSelf: 'center', justifyContent: 'center' }}
    >
      <Animation source={loading} autoPlay loop style={[{ width: 250, height: 250 }, turned]} />
    </View>
  )
}
