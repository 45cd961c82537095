import { ActivityIndicator, View } from 'react-native'
import { colors } from '#/ui/theme'

/** Fills the screen while its content is loading. */
export function Loader({ size = 'large' }: { size?: 'small' | 'large' }) {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.DEFAULT_BG_COLOR }}>
      <ActivityIndicator size={size} color={colors.PRIMARY_GREEN} />
    </View>
  )
}
