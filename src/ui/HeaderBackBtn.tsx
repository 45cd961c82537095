import { useRoute } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useGoBack } from '#/core/navigation'
import { BackDisc } from '#/ui/BackDisc'
import { useHeader } from '#/ui/headerInFront'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type HeaderBackBtnProps = {
  title: string
  look?: 'borderless' | 'grey'
  /** Replaces going back. */
  onPress?: () => void
  /** Calls the route's parameter `onGoBack` first, which informs the screen that opened this one. */
  isGoBackFunc?: boolean
  /** Shown at the end of the bar. */
  end?: ReactNode
}

/** The light bar with a back button that the route table sets above screens without a header of their own. */
export function HeaderBackBtn({ title, look, onPress, isGoBackFunc = false, end }: HeaderBackBtnProps) {
  const goBack = useGoBack()
  const insets = useSafeAreaInsets()
  const height = insets.top + 58
  const onTitleLayout = useHeader(height)
  const { params } = useRoute()

  const leave = () => {
    if (isGoBackFunc) (params as { onGoBack?: () => void } | undefined)?.onGoBack?.()
    goBack()
    Keyboard.dismiss()
  }

  return (
    <View
      style={[
        styles.bar,
        { height, paddingTop: insets.top },
        look && styles.borderless,
        look === 'grey' && { backgroundColor: '#F5F6FA' },
      ]}
    >
      <BackDisc onPress={onPress ?? leave} />
      <View style={styles.title} onLayout={onTitleLayout}>
        <Text variant="title" color={colors.DEFAULT_FONT_COLOR} numberOfLines={1} maxFontSizeMultiplier={1}>
          {title}
        </Text>
      </View>
      {end}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.MUTED_COLOR,
    backgroundColor: colors.DEFAULT_BG_COLOR,
  },
  borderless: { borderBottomWidth: 0 },
  title: { flex: 1 },
})
