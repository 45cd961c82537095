import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { Animated, Keyboard, Pressable, StyleSheet } from 'react-native'
import { SheetIsOpen } from '#/core/useBusy'
import { onBackKey } from '#/platform/app'
import { Layer } from '#/ui/Layer'
import { slide } from '#/ui/motion'
import { SheetPanel, type SheetPanelProps } from '#/ui/SheetPanel'
import { colors, doubleTapMs } from '#/ui/theme'

type SheetProps = Omit<SheetPanelProps, 'open' | 'onClose'> & {
  open: boolean
  /** Asked for by a press outside, a drag, or the back key. */
  onClose?: () => void
  /** Where a press outside means something else than the other two. */
  onOutside?: () => void
  /** While its work runs, nothing of these closes it. */
  locked?: boolean
  /** Runs once the sheet has slid away: for what must not happen under it. */
  onClosed?: () => void
}

/** From the moment one sheet begins to close until the next one opens. */
const pauseBetweenSheets = 500
let lastClosing = Number.NEGATIVE_INFINITY

/**
 * A panel over the darkened app. Its children exist only while it is there. To go from one sheet to the next,
 * close the one and open the other at once: the second waits until the first is gone, and the shade stays.
 */
export function Sheet({
  open,
  onClose,
  onOutside = onClose,
  locked = false,
  onClosed,
  children,
  ...panel
}: SheetProps) {
  const navigation = useNavigation()
  const [isShaded, setIsShaded] = useState(false)
  const [isThere, setIsThere] = useState(false)
  const openedAt = useRef(Number.POSITIVE_INFINITY)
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
    // Whoever types on a screen that covers this one goes on typing.
    if (navigation.isFocused()) Keyboard.dismiss()
    setIsShaded(true)
    const show = () => {
      openedAt.current = performance.now()
      setIsThere(true)
    }
    const wait = lastClosing + pauseBetweenSheets - performance.now()
    if (wait <= 0) return show()
    const timer = setTimeout(show, wait)
    return () => clearTimeout(timer)
  }, [open, navigation])

  const close = (ask = onClose) => {
    if (open && !locked) ask?.()
  }
  /** The one that is on its way in is given up; the one on its way out has had its press. */
  const onBack = useEffectEvent(() => {
    if (!navigation.isFocused()) return false
    close()
    return true
  })
  useEffect(() => (open || isShaded ? onBackKey(onBack) : undefined), [open, isShaded])

  if (!open && !isShaded) return null
  const shown = open ? { children, panel } : last.current
  return (
    <Layer isLeaving={!open}>
      <Shade
        isOn={open}
        // The second tap of the double one that opened the sheet does not close it.
        onPress={() => performance.now() - openedAt.current > doubleTapMs && close(onOutside)}
        onGone={() => {
          openedAt.current = Number.POSITIVE_INFINITY
          setIsShaded(false)
          setIsThere(false)
          if (isThere) onClosed?.()
        }}
      />
      {isThere && (
        <SheetPanel {...shown.panel} open={open} onClose={() => close()}>
          <SheetIsOpen value={open}>{shown.children}</SheetIsOpen>
        </SheetPanel>
      )}
    </Layer>
  )
}

/** Darkens the app as long as a sheet is there, or on its way in after another one. */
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
