import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated, PanResponder, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import success from '#/assets/images/success.png'
import { type AlertKind, DropDownHolder } from '#/core/DropDownHolder'
import { announce } from '#/ui/announce'
import { useHeaderInFront } from '#/ui/headerInFront'
import { Icon } from '#/ui/Icon'
import { slide } from '#/ui/motion'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, shadows } from '#/ui/theme'

type Alert = { id: number; kind: AlertKind; title: string; message?: string }

const lifetime = 4000
const grounds: Record<AlertKind, string> = { success: '#08713E', error: colors.DANGER, warn: '#A86200' }

/** Shows the messages of `DropDownHolder`. The root component draws it once, above everything else. */
export function DropDownAlert() {
  const [alert, setAlert] = useState<Alert>()
  const count = useRef(0)

  useEffect(() => {
    const show = (kind: AlertKind, title: string, message?: string) => {
      count.current += 1
      setAlert({ id: count.current, kind, title, message })
      announce([title, message].filter(Boolean).join('. '))
    }
    DropDownHolder.setDropDown(show, () => setAlert(undefined))
    return () => DropDownHolder.setDropDown(undefined)
  }, [])

  return alert ? <Banner key={alert.id} {...alert} onGone={() => setAlert(undefined)} /> : null
}

/** Width that a message needs. */
const enough = 200
/** Distance from the status bar, and from the lower edge of the header. */
const gap = 4
/** Moves the message up until it is out of sight. */
const away = -300

/**
 * Lies over the header's title, so that it covers no button and no field. Long messages reach below the header. If a
 * wide button leaves the title too little room, the message lies below the header.
 */
function Banner({ kind, title, message, onGone }: Alert & { onGone: () => void }) {
  const { foot, title: room } = useHeaderInFront()
  const { top } = useSafeAreaInsets()
  const [isLeaving, setIsLeaving] = useState(false)
  const [shift] = useState(() => new Animated.Value(away))
  const close = () => setIsLeaving(true)
  const [grip] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dy }) => dy < -4,
      onPanResponderMove: (_, { dy }) => shift.setValue(Math.min(dy, 0)),
      onPanResponderRelease: (_, { dy, vy }) => (dy < -24 || vy < -0.3 ? close() : slide(shift, 0).start()),
    }),
  )

  useEffect(() => {
    const timer = setTimeout(() => setIsLeaving(true), lifetime)
    return () => clearTimeout(timer)
  }, [])

  const goneAway = useEffectEvent(onGone)
  useEffect(() => {
    const move = slide(shift, isLeaving ? away : 0)
    move.start(({ finished }) => finished && isLeaving && goneAway())
    // Otherwise the end of this move would also remove the alert that has replaced this one.
    return () => move.stop()
  }, [shift, isLeaving])

  const place =
    room.width >= enough
      ? { top: top + gap, minHeight: foot - top - 2 * gap, width: room.width }
      : { top: foot + gap, end: edge }
  return (
    <Animated.View
      {...grip.panHandlers}
      pointerEvents={isLeaving ? 'none' : 'box-none'}
      style={[styles.place, place, { start: room.start, transform: [{ translateY: shift }] }]}
    >
      <Touchable
        accessibilityRole="alert"
        accessibilityLiveRegion="assertive"
        onPress={close}
        style={[styles.banner, { backgroundColor: grounds[kind] }]}
      >
        {kind === 'success' ? (
          <Picture source={success} width={24} height={24} />
        ) : (
          <Icon name={kind === 'error' ? 'error-outline' : 'warning-amber'} size={24} color={colors.WHITE_COLOR} />
        )}
        <View style={styles.texts}>
          {title !== '' && (
            <Text size={13} font="bold" color={colors.WHITE_COLOR}>
              {title}
            </Text>
          )}
          {message && (
            <Text size={13} color={colors.WHITE_COLOR}>
              {message}
            </Text>
          )}
        </View>
      </Touchable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    justifyContent: 'flex-end',
    zIndex: 20,
    userSelect: 'none',
  },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 50,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 12,
    boxShadow: shadows.raised,
  },
  texts: { flex: 1, gap: 2 },
})
