import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import icon from '#/assets/icons/icon.png'
import { show } from '#/platform/browser/overlay'
import { systemFont } from '#/platform/browser/systemFont'

/** The home screen of the simulated phone. Resolves when the app's icon is pressed. */
export const showHomeScreen = () =>
  show<void>(
    (open) => (
      <View style={styles.home}>
        <Pressable role="button" onPress={() => open()} style={styles.app}>
          <Image source={icon} style={styles.icon} />
          <Text style={styles.name}>Tovrak</Text>
        </Pressable>
      </View>
    ),
    'stays',
  )

const styles = StyleSheet.create({
  home: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: 96,
    backgroundImage: 'linear-gradient(160deg, #0F3D2E, #1D6B4C 55%, #E0B45A)',
  } as object,
  app: { alignItems: 'center', gap: 8 },
  icon: { width: 60, height: 60, borderRadius: 14 },
  name: { ...systemFont, fontSize: 12, color: '#fff' },
})
