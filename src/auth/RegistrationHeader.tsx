import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButtonHeader } from '#/ui/BackButtonHeader'
import { edge } from '#/ui/theme'

/** The title of a registration form. Its button leaves the form, unless a request runs. */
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
    <View style={{ paddingTop: top + 8, paddingBottom: 8, paddingHorizontal: edge }}>
      <BackButtonHeader title={title} onPress={() => !isClicked && onBack()} />
    </View>
  )
}
