import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import {
  Animated,
  KeyboardAvoidingView,
  PanResponder,
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { arrive } from '#/ui/arrive'
import { usePanelFocus } from '#/ui/focus'
import { slide } from '#/ui/motion'
import { Recover } from '#/ui/Recover'
import { Text } from '#/ui/Text'
import { colors, edge, noOutline, panelStart, radii, stillMs } from '#/ui/theme'

export type SheetPanelProps = {
  /** False while the panel slides out. */
  open: boolean
  takesPresses: boolean
  onTakesPresses: (flag: boolean) => void
  /** The sheet opens by itself. It takes presses only after the customer has seen it for half a second. */
  isUnasked?: boolean
  onClose: () => void
  /** Where it slides in. "left" stops in the middle and leaves to the right, "middle" grows in place. */
  from?: 'bottom' | 'top' | 'left' | 'middle'
  /** Without background and margins: the content draws its own. */
  isBare?: boolean
  title?: string
  /** Names a sheet without a title for screen readers. */
  label?: string
  /** False if the content scrolls by itself. */
  scrolls?: boolean
  /** Stays visible below the scrolling content. Holds the main action. */
  footer?: ReactNode
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The sliding panel of a `Sheet`. */
export function SheetPanel({
  open,
  takesPresses,
  onTakesPresses,
  isUnasked = false,
  onClose,
  from = 'bottom',
  isBare = false,
  title,
  label,
  scrolls = true,
  footer,
  style,
  children,
}: SheetPanelProps) {
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const [height, setHeight] = useState(0)
  const isMeasured = height > 0
  /** 0 before it slides in, 1 in its place, 2 after it has slid out. */
  const [way] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isMeasured) return
    if (open) return arrive(way, onTakesPresses, isUnasked ? stillMs : 0)
    slide(way, 2).start()
  }, [open, isMeasured, way, onTakesPresses, isUnasked])

  const focus = usePanelFocus(title ?? label, takesPresses)

  const { drag, panHandlers } = useDrag(from, onClose)
  const away = {
    bottom: [height, height],
    top: [-height, -height],
    left: [-window.width, window.width],
    middle: [0, 0],
  }[from]
  const place = way.interpolate({ inputRange: [0, 1, 2], outputRange: [away[0], 0, away[1]] })
  const scale = way.interpolate({ inputRange: [0, 1, 2], outputRange: [0, 1, 0] })
  const content = !isBare && styles.content
  const handle = <View style={styles.handle} />

  return (
    <KeyboardAvoidingView
      behavior="padding"
      // Phones leave out invisible views, and this one takes the presses while the panel slides in.
      collapsable={false}
      pointerEvents={open && !takesPresses ? 'auto' : 'box-none'}
      style={[styles.room, rooms[from]]}
    >
      <Animated.View
        {...focus.panel}
        // A closing panel takes neither presses nor the focus, so that its action cannot run twice.
        {...{ inert: !open }}
        pointerEvents={takesPresses ? 'auto' : 'none'}
        role="dialog"
        aria-modal
        aria-label={title ?? label}
        onAccessibilityEscape={onClose}
        // While another screen covers the sheet, its height is 0.
        onLayout={({ nativeEvent }) => setHeight((before) => nativeEvent.layout.height || before)}
        style={[
          styles.panel,
          panels[from],
          {
            maxHeight: window.height - insets.top - 24,
            opacity: isMeasured ? 1 : 0,
            transform:
              from === 'middle'
                ? [{ scale }]
                : from === 'left'
                  ? [{ translateX: place }]
                  : [{ translateY: Animated.add(place, drag) }],
          },
          from === 'bottom' && { paddingBottom: Math.max(insets.bottom, edge) },
          from === 'top' && { paddingTop: insets.top },
          isBare && styles.bare,
          style,
        ]}
      >
        {from === 'bottom' ? (
          <View {...panHandlers} {...focus.start} style={styles.grip}>
            {handle}
            {title && (
              <Text variant="title" align="center" style={styles.title}>
                {title}
              </Text>
            )}
          </View>
        ) : (
          <View {...focus.start} style={panelStart} />
        )}
        {scrolls ? (
          <ScrollView
            bounces={false}
            keyboardShouldPersistTaps="handled"
            style={styles.scroll}
            contentContainerStyle={content}
          >
            <Recover>{children}</Recover>
          </ScrollView>
        ) : (
          <View style={[styles.scroll, content]}>
            <Recover>{children}</Recover>
          </View>
        )}
        {footer && <View style={styles.footer}>{footer}</View>}
        {from === 'top' && (
          <View {...panHandlers} style={styles.grip}>
            {handle}
          </View>
        )}
      </Animated.View>
    </KeyboardAvoidingView>
  )
}

/** Lets the finger drag the panel towards its edge. A long or fast drag closes it. */
function useDrag(from: SheetPanelProps['from'], onClose: () => void) {
  const [drag] = useState(() => new Animated.Value(0))
  const close = useEffectEvent(onClose)
  const [{ panHandlers }] = useState(() => {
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
  return { drag, panHandlers }
}

const styles = StyleSheet.create({
  room: { flex: 1 },
  panel: { flexShrink: 1, backgroundColor: colors.WHITE_COLOR, overflow: 'hidden', ...noOutline },
  bare: { paddingVertical: 0, backgroundColor: 'transparent' },
  grip: { paddingVertical: 10, alignItems: 'center', userSelect: 'none' },
  handle: { width: 36, height: 4, borderRadius: 2, backgroundColor: '#DDE2DF' },
  title: { paddingHorizontal: edge, paddingTop: 12 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { paddingHorizontal: edge },
  footer: { paddingHorizontal: edge, paddingTop: 12 },
})

const rooms = StyleSheet.create({
  bottom: { justifyContent: 'flex-end' },
  top: { justifyContent: 'flex-start' },
  left: { justifyContent: 'center', paddingHorizontal: 24 },
  middle: { justifyContent: 'center', alignItems: 'center' },
})

const panels = StyleSheet.create({
  bottom: { borderTopStartRadius: radii.sheet, borderTopEndRadius: radii.sheet },
  top: { borderBottomStartRadius: radii.sheet, borderBottomEndRadius: radii.sheet },
  left: { borderRadius: 12, paddingVertical: edge, alignSelf: 'center', width: '100%', maxWidth: 360 },
  middle: {},
})
