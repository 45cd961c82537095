import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import satelliteView from '#/assets/images/satelliteView.png'
import standardView from '#/assets/images/standardView.png'
import { dispatch, mapTypeAction, useStore } from '#/core/store'
import { nameOf } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Touchable } from '#/ui/Touchable'
import { colors, radii, shadows, touchSize } from '#/ui/theme'

/** Switches all maps between the standard and the satellite view. */
export function MapType({ containerStyles }: { containerStyles?: StyleProp<ViewStyle> }) {
  const isStandard = useStore((state) => state.mapType) === 'standard'
  return (
    <Touchable
      accessibilityLabel={nameOf('mapType')}
      onPress={() => dispatch(mapTypeAction(isStandard ? 'hybrid' : 'standard'))}
      style={[styles.card, containerStyles]}
    >
      <Picture source={isStandard ? standardView : satelliteView} width={35} height={35} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    width: touchSize,
    height: touchSize,
    marginTop: 10,
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.raised,
  },
})
