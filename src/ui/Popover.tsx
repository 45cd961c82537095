import { useIsFocused } from '@react-navigation/native'
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import {
  Animated,
  Dimensions,
  Keyboard,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { DropDownHolder } from '#/core/DropDownHolder'
import { onBackKey } from '#/platform/app'
import { isRightToLeft } from '#/platform/direction'
import { arrive } from '#/ui/arrive'
import { ignoreDoubleTap } from '#/ui/DoubleTapGuard'
import { usePanelFocus } from '#/ui/focus'
import { headerInFront } from '#/ui/headerInFront'
import { Layer } from '#/ui/Layer'
import { Recover } from '#/ui/Recover'
import { Touchable } from '#/ui/Touchable'
import { colors, noOutline, panelStart, radii, shadows } from '#/ui/theme'

type PopoverProps = {
  /** The control that opens the panel. `label` names both for screen readers. */
  anchor: ReactNode
  label: string
  /** Called before the panel opens. */
  onOpen?: () => void
  /** Opens above the anchor if there is enough room. */
  above?: boolean
  width?: number
  maxHeight?: number
  /** Style of the anchor. */
  style?: StyleProp<ViewStyle>
  children: ReactNode | ((close: () => void) => ReactNode)
}

type Box = { x: number; y: number; width: number; height: number }

/**
 * The place of a view in the window. iPhones that run right to left measure what lies in `SwipeTabs` whole pages beside it
 * (react-native issue 55153).
 */
const measure = (view: View | null) =>
  new Promise<Box>((resolve) => {
    const page = Dimensions.get('window').width
    view?.measureInWindow((x, y, width, height) => {
      const pagesBeside = Math.floor((x + width / 2) / page)
      resolve({ x: x - pagesBeside * page, y, width, height })
    })
  })

/** A small panel next to the control that opens it. A press outside or the back key closes the panel. */
export function Popover({ anchor, label, onOpen, style, children, ...panel }: PopoverProps) {
  const control = useRef<View>(null)
  const [target, setTarget] = useState<Box>()
  const close = () => {
    ignoreDoubleTap()
    setTarget(undefined)
  }

  return (
    <>
      <Touchable
        darkens
        ref={control}
        accessibilityLabel={label}
        aria-expanded={!!target}
        style={style}
        onPress={async () => {
          // A long message would cover the panel. One that `onOpen` leads to stays.
          DropDownHolder.hide()
          onOpen?.()
          Keyboard.dismiss()
          setTarget(await measure(control.current))
        }}
      >
        {anchor}
      </Touchable>
      {target && (
        <Layer>
          <Panel {...panel} label={label} target={target} onClose={close}>
            <Content close={close}>{children}</Content>
          </Panel>
        </Layer>
      )}
    </>
  )
}

type PanelProps = Pick<PopoverProps, 'label' | 'above' | 'width' | 'maxHeight'> & {
  target: Box
  onClose: () => void
  /** Made by `Popover`, so that it is not drawn again when the panel moves or begins to take presses. */
  children: ReactNode
}

function Panel({ label, above = false, width = 250, maxHeight, target, onClose, children }: PanelProps) {
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const room = useRef<View>(null)
  /** Position of the layer in the window. On some phones it begins below the status bar. */
  const [origin, setOrigin] = useState<Box>()
  const [way] = useState(() => new Animated.Value(0))
  const [takesPresses, setTakesPresses] = useState(false)
  const isMeasured = !!origin
  useEffect(() => (isMeasured ? arrive(way, setTakesPresses) : undefined), [isMeasured, way])

  const focus = usePanelFocus(label, takesPresses)

  const close = useEffectEvent(() => {
    onClose()
    return true
  })
  useEffect(() => onBackKey(close), [])
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) close()
  }, [isFocused])

  /** The panel leaves the header free, with its title and the way back. */
  const highest = headerInFront().foot + gap
  const roomAbove = target.y - gap - highest
  const below = target.y + target.height + gap
  const roomBelow = window.height - insets.bottom - margin - below
  const opensUp = above ? roomAbove > 160 || roomAbove > roomBelow : roomBelow < 160 && roomAbove > roomBelow
  const panelWidth = Math.min(width, window.width - 2 * margin)
  const direction = isRightToLeft() ? 'rtl' : 'ltr'
  const middle = target.x + target.width / 2
  const left = Math.min(Math.max(middle - panelWidth / 2, margin), window.width - margin - panelWidth)

  return (
    <View
      ref={room}
      // Phones would take an invisible view out of the app, with the panel in it, as soon as the panel takes presses.
      collapsable={false}
      // The measured positions count from the left in every language.
      {...{ dir: 'ltr' }}
      pointerEvents={takesPresses ? 'auto' : 'box-only'}
      style={[StyleSheet.absoluteFill, { direction: 'ltr' }]}
      onLayout={async () => setOrigin(await measure(room.current))}
    >
      <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onClose} />
      {origin && (
        <View
          collapsable={false}
          // Not on the panel itself: browsers would draw all its texts again in each frame of its movement.
          {...{ dir: direction }}
          pointerEvents={takesPresses ? 'box-none' : 'none'}
          style={[
            styles.place,
            { left: left - origin.x, width: panelWidth },
            opensUp
              ? // Content that is higher than this place reaches down over the anchor.
                { top: highest - origin.y, minHeight: roomAbove, maxHeight: Math.max(roomAbove, enough) }
              : { top: below - origin.y, maxHeight: roomBelow },
          ]}
        >
          <Animated.View
            {...focus.panel}
            role="dialog"
            aria-modal
            aria-label={label}
            onAccessibilityEscape={onClose}
            style={[
              styles.panel,
              {
                direction,
                opacity: way,
                transform: [{ scale: way.interpolate({ inputRange: [0, 1], outputRange: [0.96, 1] }) }],
                maxHeight,
              },
            ]}
          >
            <View {...focus.start} style={panelStart} />
            <ScrollView bounces={false} keyboardShouldPersistTaps="handled">
              <Recover>{children}</Recover>
            </ScrollView>
          </Animated.View>
        </View>
      )}
    </View>
  )
}

/** A component of its own, so that its panel survives a mistake in what it shows. */
const Content = ({ close, children }: { close: () => void; children: PopoverProps['children'] }) =>
  typeof children === 'function' ? children(close) : children

const gap = 8
/** Minimum distance from the edges of the window. */
const margin = 20
/** Height that shows both rows of truck sizes, and cuts a row of a longer list in half, to show that it scrolls. */
const enough = 300

const styles = StyleSheet.create({
  place: { position: 'absolute', justifyContent: 'flex-end' },
  panel: {
    flexShrink: 1,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.raised,
    overflow: 'hidden',
    ...noOutline,
  },
})
