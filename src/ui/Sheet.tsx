import { useNavigation } from '@react-navigation/native'
import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import {
  Animated,
  Keyboard,
  KeyboardAvoidingView,
  PanResponder,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { onBackKey } from '#/platform/app'
import { takeFocus } from '#/ui/focus'
import { Layer } from '#/ui/Layer'
import { slide } from '#/ui/motion'
import { Text } from '#/ui/Text'
import { colors, doubleTapMs, edge, noOutline, radii } from '#/ui/theme'

type SheetProps = {
  open: boolean
  /** Asked for by a press outside, a drag, or the back key. */
  onClose?: () => void
  /** While its work runs, nothing of these closes it. */
  locked?: boolean
  /** Runs once the sheet has slid away: for what must not happen under it. */
  onClosed?: () => void
  /** The edge it slides in from; from the left it stands in the middle and leaves to the right. */
  from?: 'bottom' | 'top' | 'left'
  title?: string
  /** The accessible name, where the sheet has no title. */
  label?: string
  /** False where the content holds a list of its own, which then gives way to the keyboard. */
  scrolls?: boolean
  /** Stays below what scrolls: the main action. */
  footer?: ReactNode
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** From the moment one sheet begins to close until the next one opens. */
const pauseBetweenSheets = 500
let lastClosing = Number.NEGATIVE_INFINITY

/**
 * A panel over the darkened app. Its children exist only while it is there. To go from one sheet to the next,
 * close the one and open the other at once: the second waits until the first is gone.
 */
export function Sheet({ open, onClosed, children, ...panel }: SheetProps) {
  const [isThere, setIsThere] = useState(false)
  // What the screen clears as it closes the sheet stays visible until the sheet is gone.
  const last = useRef({ children, panel })

  useLayoutEffect(() => {
    if (open) last.current = { children, panel }
  })
  useLayoutEffect(() => {
    if (!open && isThere) lastClosing = performance.now()
  }, [open, isThere])
  useEffect(() => {
    if (!open) return
    Keyboard.dismiss()
    const wait = lastClosing + pauseBetweenSheets - performance.now()
    if (wait <= 0) return setIsThere(true)
    const timer = setTimeout(() => setIsThere(true), wait)
    return () => clearTimeout(timer)
  }, [open])

  if (!isThere) {
    // Until it comes, a second press on the sheet before must not reach what lies below.
    return open ? (
      <Layer>
        <View style={StyleSheet.absoluteFill} />
      </Layer>
    ) : null
  }
  const shown = open ? { children, panel } : last.current
  return (
    <Layer isLeaving={!open}>
      <Panel
        {...shown.panel}
        open={open}
        onGone={() => {
          setIsThere(false)
          onClosed?.()
        }}
      >
        {shown.children}
      </Panel>
    </Layer>
  )
}

function Panel({
  open,
  onClose,
  locked = false,
  onGone,
  from = 'bottom',
  title,
  label,
  scrolls = true,
  footer,
  style,
  children,
}: Omit<SheetProps, 'onClosed'> & { onGone: () => void }) {
  const navigation = useNavigation()
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const [height, setHeight] = useState(0)
  /** 0 before it comes, 1 in its place, 2 when it has gone. */
  const [way] = useState(() => new Animated.Value(0))
  const [drag] = useState(() => new Animated.Value(0))

  const close = useEffectEvent(() => {
    if (open && !locked) onClose?.()
    return true
  })
  const gone = useEffectEvent(onGone)

  useEffect(() => {
    if (open) return onBackKey(() => navigation.isFocused() && close())
  }, [open, navigation])

  const openedAt = useRef(0)
  useEffect(() => {
    if (open) openedAt.current = performance.now()
  }, [open])

  const isMeasured = height > 0
  useEffect(() => {
    if (!open && !isMeasured) gone()
    if (!isMeasured) return
    slide(way, open ? 1 : 2).start(({ finished }) => {
      if (finished && !open) gone()
    })
  }, [open, isMeasured, way])

  const [grip] = useState(() => {
    const outward = from === 'top' ? -1 : 1
    const settle = () => slide(drag, 0).start()
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => dy * outward > 4 && Math.abs(dy) > Math.abs(dx),
      onPanResponderMove: (_, { dy }) => drag.setValue(dy * outward > 0 ? dy : 0),
      onPanResponderRelease: (_, { dy, vy }) => {
        if (dy * outward > 80 || vy * outward > 0.5) close()
        settle()
      },
      onPanResponderTerminationRequest: () => false,
      onPanResponderTerminate: settle,
    })
  })

  const away = { bottom: [height, height], top: [-height, -height], left: [-window.width, window.width] }[from]
  const place = way.interpolate({ inputRange: [0, 1, 2], outputRange: [away[0], 0, away[1]] })
  const handle = <View style={styles.handle} />

  return (
    <>
      <Animated.View
        style={[styles.scrim, { opacity: way.interpolate({ inputRange: [0, 1, 2], outputRange: [0, 1, 0] }) }]}
      >
        <Pressable
          aria-hidden
          tabIndex={-1}
          style={{ flex: 1 }}
          // The second tap of the double one that opened the sheet does not close it.
          onPress={() => performance.now() - openedAt.current > doubleTapMs && close()}
        />
      </Animated.View>
      <KeyboardAvoidingView behavior="padding" pointerEvents="box-none" style={[styles.room, rooms[from]]}>
        <Animated.View
          ref={takeFocus}
          tabIndex={-1}
          // Nothing in it is pressed before it can be seen, nor a second time on its way out.
          {...{ inert: !open }}
          pointerEvents={open && isMeasured ? 'auto' : 'none'}
          role="dialog"
          aria-modal
          aria-label={title ?? label}
          onAccessibilityEscape={close}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={[
            styles.panel,
            panels[from],
            {
              maxHeight: window.height - insets.top - 24,
              opacity: isMeasured ? 1 : 0,
              transform: from === 'left' ? [{ translateX: place }] : [{ translateY: Animated.add(place, drag) }],
            },
            from === 'bottom' && { paddingBottom: Math.max(insets.bottom, edge) },
            from === 'top' && { paddingTop: insets.top },
            style,
          ]}
        >
          {from === 'bottom' && (
            <View {...grip.panHandlers} style={styles.grip}>
              {handle}
              {title && (
                <Text
                  variant="heading"
                  size={18}
                  font="medium"
                  rtl={{ size: 20, font: 'bold' }}
                  align="center"
                  style={styles.title}
                >
                  {title}
                </Text>
              )}
            </View>
          )}
          {scrolls ? (
            <ScrollView
              bounces={false}
              keyboardShouldPersistTaps="handled"
              style={styles.scroll}
              contentContainerStyle={styles.content}
            >
              {children}
            </ScrollView>
          ) : (
            <View style={[styles.scroll, styles.content]}>{children}</View>
          )}
          {footer && <View style={styles.footer}>{footer}</View>}
          {from === 'top' && (
            <View {...grip.panHandlers} style={styles.grip}>
              {handle}
            </View>
          )}
        </Animated.View>
      </KeyboardAvoidingView>
    </>
  )
}

const styles = StyleSheet.create({
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: colors.SCRIM },
  room: { flex: 1 },
  panel: { flexShrink: 1, backgroundColor: colors.WHITE_COLOR, overflow: 'hidden', ...noOutline },
  grip: { paddingTop: 10, paddingBottom: 10, alignItems: 'center', userSelect: 'none' },
  handle: { width: 36, height: 4, borderRadius: 2, backgroundColor: '#DDE2DF' },
  title: { paddingHorizontal: edge, paddingTop: 12 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { paddingHorizontal: 20, paddingBottom: edge },
  footer: { paddingHorizontal: 20, paddingTop: 8 },
})

const rooms = StyleSheet.create({
  bottom: { justifyContent: 'flex-end' },
  top: { justifyContent: 'flex-start' },
  left: { justifyContent: 'center', paddingHorizontal: 24 },
})

const panels = StyleSheet.create({
  bottom: { borderTopStartRadius: radii.sheet, borderTopEndRadius: radii.sheet },
  top: { borderBottomStartRadius: radii.sheet, borderBottomEndRadius: radii.sheet },
  left: { borderRadius: 12, paddingTop: 20, alignSelf: 'center', width: '100%', maxWidth: 360 },
})
