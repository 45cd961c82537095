import { StyleSheet, View } from 'react-native'
import { CodeOffer } from '#/platform/browser/CodeOffer'
import { useLayers } from '#/platform/browser/overlay'
import '#/platform/browser/dragScroll'
import '#/platform/browser/spaceKey'

/** The dialogs, messages and sheets of the simulated phone, over the app. */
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
