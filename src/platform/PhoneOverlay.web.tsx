import { StyleSheet, View } from 'react-native'
import { useLayers } from '#/platform/overlay'

export const PhoneOverlay = () =>
  useLayers().map(({ id, element }) => (
    <View key={id} pointerEvents="box-none" style={[StyleSheet.absoluteFill, { zIndex: 100 }]}>
      {element}
    </View>
  ))
