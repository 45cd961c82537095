import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { Animated, Keyboard, Pressable, StyleSheet } from 'react-native'
import { SheetIsOpen } from '#/core/useBusy'
import { onBackKey } from '#/platform/app'
import { Layer } from '#/ui/Layer'
import { slide } from '#/ui/motion'
import { SheetPanel, type SheetPanelProps } from '#/ui/SheetPanel'
import { colors } from '#/ui/theme'

type SheetProps = Omit<SheetPanelProps, 'open' | 'onClose' | 'takesPresses' | 'onTakesPresses'> & {
  open: boolean
  /** Called by a press outside, a drag or the back key. The sheet closes only when `open` changes. */
  onClose?: () => void
  /** Replaces `onClose` for a press outside, also while the sheet is locked. */
  onOutside?: () => void
  /** Ignores all ways to close the sheet, while a task runs. */
  locked?: boolean
  /** Called after the sheet has slid out. */
  onClosed?: () => void
}

/** Milliseconds from the start of closing one sheet until the next one opens. */
const pauseBetweenSheets = 500
let lastClosing = Number.NEGATIVE_INFINITY

/**
 * A panel over the darkened app. Its children are mounted only while it is visible. To change from one sheet to
 * another, close the first and open the second at once: the second waits until the first is gone. The app stays dark.
 */
export function Sheet({
  open,
  isUnasked = false,
  onClose,
  onOutside,
  locked = false,
  onClosed,
  children,
  ...panel
}: SheetProps) {
  const navigation = useNavigation()
  const [isShaded, setIsShaded] = useState(false)
  const [isThere, setIsThere] = useState(false)
  const [hasArrived, setHasArrived] = useState(false)
  const takesPresses = open && hasArrived
  // The last content stays visible while the sheet slides out, although the screen may have cleared it.
  const last = useRef({ children, panel })

  useLayoutEffect(() => {
    if (open) last.current = { children, panel }
  })
  useLayoutEffect(() => {
    if (!open && isThere) lastClosing = performance.now()
  }, [open, isThere])
  useEffect(() => {
    if (!open) return
    // Another screen can cover this one: its keyboard stays open.
    if (navigation.isFocused()) Keyboard.dismiss()
    setIsShaded(true)
    const wait = lastClosing + pauseBetweenSheets - performance.now()
    if (wait <= 0) return setIsThere(true)
    const timer = setTimeout(() => setIsThere(true), wait)
    return () => clearTimeout(timer)
  }, [open, navigation])

  const close = () => {
    if (open && !locked) onClose?.()
  }
  /**
   * Closes a sheet that the customer has opened, also while it still slides in. While it slides out, the press does
   * nothing.
   */
  const onBack = useEffectEvent(() => {
    if (!navigation.isFocused()) return false
    if (!isUnasked || takesPresses) close()
    return true
  })
  useEffect(() => (open || isShaded ? onBackKey(onBack) : undefined), [open, isShaded])

  if (!open && !isShaded) return null
  const shown = open ? { children, panel } : last.current
  return (
    <Layer isLeaving={!open}>
      <Shade
        isOn={open}
        onPress={() => takesPresses && (onOutside ?? close)()}
        onGone={() => {
          setIsShaded(false)
          setIsThere(false)
          if (isThere) onClosed?.()
        }}
      />
      {isThere && (
        <SheetPanel
          {...shown.panel}
          {...{ open, isUnasked, takesPresses }}
          onTakesPresses={setHasArrived}
          onClose={close}
        >
          <SheetIsOpen value={open}>{shown.children}</SheetIsOpen>
        </SheetPanel>
      )}
    </Layer>
  )
}

/** Darkens the app while a sheet is open or waits for another one to close. */
function Shade({ isOn, onPress, onGone }: { isOn: boolean; onPress: () => void; onGone: () => void }) {
  const [opacity] = useState(() => new Animated.Value(0))
  const gone = useEffectEvent(onGone)
  useEffect(() => {
    slide(opacity, isOn ? 1 : 0).start(({ finished }) => {
      if (finished && !isOn) gone()
    })
  }, [opacity, isOn])

  return (
    <Animated.View style={[styles.shade, { opacity }]}>
      <Pressable aria-hidden tabIndex={-1} style={{ flex: 1 }} onPress={onPress} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: colors.SCRIM },
})
