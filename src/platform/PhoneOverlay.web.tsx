import { StyleSheet, View } from 'react-native'
import { CodeOffer } from '#/platform/CodeOffer'
import { useLayers } from '#/platform/overlay'
import '#/platform/dragScroll'
import '#/platform/spaceKey'

/** What the phone itself draws over the app. */
export const PhoneOverlay = () => (
  <>
    <CodeOffer />
    {useLayers().map(({ id, element }) => (
      <View key={id} pointerEvents="box-none" style={[StyleSheet.absoluteFill, { zIndex: 100 }]}>
        {element}
      </View>
    ))}
  </>
)
