import { HeaderHeightContext } from '@react-navigation/elements'
import { type ReactNode, useContext } from 'react'
import { KeyboardAvoidingView, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, edge } from '#/ui/theme'

type ScreenProps = {
  header?: ReactNode
  /** Stays at the foot, above the keyboard: the main action. */
  footer?: ReactNode
  /** False where the content fills the screen or scrolls by itself: a map, a list. It then reaches every edge. */
  scrolls?: boolean
  /** Wider margins, so that the fields stand in line with the main button. */
  isForm?: boolean
  background?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The frame of every screen: its ground, clear of the phone's edges and of the keyboard. */
export function Screen({
  header,
  footer,
  scrolls = true,
  isForm = false,
  background = colors.DEFAULT_BG_COLOR,
  style,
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
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[
            styles.content,
            isForm && styles.form,
            { paddingTop: top + edge, paddingBottom: footer ? edge : bottom },
            style,
          ]}
        >
          {children}
        </ScrollView>
      ) : (
        <View style={[{ flex: 1, paddingTop: top }, style]}>{children}</View>
      )}
      {footer && <View style={[styles.footer, { paddingBottom: bottom }]}>{footer}</View>}
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: edge },
  form: { paddingHorizontal: 31, gap: edge },
  footer: { paddingHorizontal: edge, paddingTop: 8 },
})
