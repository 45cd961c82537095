import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButtonHeader } from '#/ui/BackButtonHeader'
import { colors } from '#/ui/theme'

/** The title of a registration form, like the bars above the next ones. Its button leaves, unless a request runs. */
export function RegistrationHeader({
  title,
  onBack,
  isClicked,
}: {
  title: string
  onBack: () => void
  isClicked: boolean
}) {
  const { top } = useSafeAreaInsets()
  return (
    <View style={[styles.bar, { paddingTop: top + 9 }]}>
      <BackButtonHeader title={title} textColor={colors.DEFAULT_FONT_COLOR} onPress={() => !isClicked && onBack()} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { paddingBottom: 9, paddingHorizontal: 17, borderBottomWidth: 1, borderBottomColor: colors.MUTED_COLOR },
})
