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
  /** Shown in a green band with a back button. Leave it out if the route table gives the screen a header. */
  title?: string
  /** Replaces going back by the button of the band. */
  onBack?: () => void
  /** Shown at the end of the band. */
  headerEnd?: ReactNode
  /** Replaces the band by another header. */
  header?: ReactNode
  /** Stays at the bottom, above the keyboard. Holds the main action. */
  footer?: ReactNode
  /** False for content that fills the screen or scrolls by itself, like a map or a list. It then has no margins. */
  scrolls?: boolean
  /** Uses the margins and distances of a form. */
  isForm?: boolean
  background?: string
  style?: StyleProp<ViewStyle>
  ref?: Ref<ScrollView>
  children?: ReactNode
}

/** The frame of every screen: header, background, and room for the phone's safe areas and the keyboard. */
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
