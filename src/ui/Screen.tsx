import { HeaderHeightContext } from '@react-navigation/elements'
import { type ReactNode, type Ref, useContext } from 'react'
import {
  Keyboard,
  KeyboardAvoidingView,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useGoBack } from '#/core/navigation'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { colors, edge, formEdge } from '#/ui/theme'

type ScreenProps = {
  /** In a green band with a way back. Screens below the bar of a stack have none: the route table names them. */
  title?: string
  /** What the way back does, where it is more than going back. */
  onBack?: () => void
  /** At the far end of the band. */
  headerEnd?: ReactNode
  /** In place of the band: another header. */
  header?: ReactNode
  /** Stays at the foot, above the keyboard: the main action. */
  footer?: ReactNode
  /** False where the content fills the screen or scrolls by itself: a map, a list. It then reaches every edge. */
  scrolls?: boolean
  /** Fields below one another, with the margins of a form. */
  isForm?: boolean
  background?: string
  style?: StyleProp<ViewStyle>
  /** To scroll it. */
  ref?: Ref<ScrollView>
  children?: ReactNode
}

/** The frame of every screen: its header and its ground, clear of the phone's edges and of the keyboard. */
export function Screen({
  title,
  onBack,
  headerEnd,
  header = title !== undefined && <TitleBand title={title} onBack={onBack} end={headerEnd} />,
  footer,
  scrolls = true,
  isForm = false,
  background = colors.DEFAULT_BG_COLOR,
  style,
  ref,
  children,
}: ScreenProps) {
  const insets = useSafeAreaInsets()
  const stackHeader = useContext(HeaderHeightContext) ?? 0
  const top = header || stackHeader > 0 ? 0 : insets.top
  const bottom = Math.max(insets.bottom, edge)

  return (
    <KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={stackHeader}
      style={{ flex: 1, backgroundColor: background }}
    >
      {header}
      {scrolls ? (
        <ScrollView
          ref={ref}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[
            styles.content,
            { paddingTop: top + edge, paddingBottom: footer ? edge : bottom },
            isForm && styles.form,
            style,
          ]}
        >
          {children}
        </ScrollView>
      ) : (
        <View style={[{ flex: 1, paddingTop: top }, style]}>{children}</View>
      )}
      {footer && (
        <View style={[styles.footer, { paddingBottom: bottom }, isForm && { paddingHorizontal: formEdge }]}>
          {footer}
        </View>
      )}
    </KeyboardAvoidingView>
  )
}

function TitleBand({ title, onBack, end }: { title: string; onBack?: () => void; end?: ReactNode }) {
  const goBack = useGoBack()
  const leave = () => {
    Keyboard.dismiss()
    goBack()
  }
  return <MainBackButtonHeader title={title} onPress={onBack ?? leave} extraComponent={end} />
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: edge },
  form: { paddingHorizontal: formEdge, gap: edge },
  footer: { paddingHorizontal: edge, paddingTop: 12 },
})
