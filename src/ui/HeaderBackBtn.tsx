import { useRoute } from '@react-navigation/native'
import { Keyboard, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useGoBack } from '#/core/navigation'
import { backwards, Icon } from '#/ui/Icon'
import { nameOf } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors } from '#/ui/theme'

type HeaderBackBtnProps = {
  title: string
  look?: 'borderless' | 'grey'
  /** First tells the screen that opened this one, through the parameter `onGoBack`. */
  isGoBackFunc?: boolean
}

/** The light bar of a stack, above screens that draw none of their own. Its button leads back. */
export function HeaderBackBtn({ title, look, isGoBackFunc = false }: HeaderBackBtnProps) {
  const goBack = useGoBack()
  const insets = useSafeAreaInsets()
  const { params } = useRoute()

  const onPress = () => {
    if (isGoBackFunc) (params as { onGoBack?: () => void } | undefined)?.onGoBack?.()
    goBack()
    Keyboard.dismiss()
  }

  return (
    <View
      style={[
        styles.bar,
        { paddingTop: insets.top + 4 },
        look && styles.borderless,
        look === 'grey' && { backgroundColor: '#F5F6FA' },
      ]}
    >
      <Touchable accessibilityLabel={nameOf('back')} onPress={onPress} style={styles.button}>
        <Icon name={backwards('keyboard-arrow-left', 'keyboard-arrow-right')} size={25} color="#334856" />
      </Touchable>
      <Text
        variant="title"
        size={18}
        font="medium"
        color={colors.DEFAULT_FONT_COLOR}
        numberOfLines={1}
        style={styles.title}
      >
        {title}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    paddingHorizontal: 12,
    paddingBottom: 4,
    borderBottomWidth: 1,
    borderBottomColor: colors.MUTED_COLOR,
    backgroundColor: colors.DEFAULT_BG_COLOR,
  },
  borderless: { borderBottomWidth: 0 },
  button: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.WHITE_COLOR,
  },
  title: { flex: 1 },
})
