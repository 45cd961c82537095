import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated, PanResponder, StyleSheet, View } from 'react-native'
import success from '#/assets/images/success.png'
import { type AlertKind, DropDownHolder } from '#/core/DropDownHolder'
import { headerFoot, useFootInFront } from '#/ui/headerFoot'
import { Icon } from '#/ui/Icon'
import { slide } from '#/ui/motion'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, shadows } from '#/ui/theme'

type Alert = { id: number; kind: AlertKind; title: string; message?: string }

const lifetime = 4000
const grounds: Record<AlertKind, string> = { success: '#08713E', error: colors.DANGER, warn: '#A86200' }

/** The root draws it once, above everything else. */
export function DropDownAlert() {
  const [alert, setAlert] = useState<Alert>()
  const count = useRef(0)

  useEffect(() => {
    DropDownHolder.setDropDown((kind, title, message) => {
      count.current += 1
      setAlert({ id: count.current, kind, title, message })
    })
    return () => DropDownHolder.setDropDown(undefined)
  }, [])

  return alert ? <Banner key={alert.id} {...alert} onGone={() => setAlert(undefined)} /> : null
}

/** Above the screen's edge, out of sight. */
const away = -120
/** From the header. */
const gap = 8

/** Rests below the header, also below that of the next screen. */
function Banner({ kind, title, message, onGone }: Alert & { onGone: () => void }) {
  const place = useFootInFront() + gap
  const [isLeaving, setIsLeaving] = useState(false)
  /** On its way it passes over the header: a press there is meant for what lies below. */
  const [restsAt, setRestsAt] = useState<number>()
  const takesPresses = restsAt === place && !isLeaving
  const [top] = useState(() => new Animated.Value(away))
  const close = () => setIsLeaving(true)
  const [grip] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dy }) => dy < -4,
      onPanResponderMove: (_, { dy }) => top.setValue(headerFoot() + gap + Math.min(dy, 0)),
      onPanResponderRelease: (_, { dy, vy }) =>
        dy < -24 || vy < -0.3 ? close() : slide(top, headerFoot() + gap).start(),
    }),
  )

  useEffect(() => {
    const timer = setTimeout(() => setIsLeaving(true), lifetime)
    return () => clearTimeout(timer)
  }, [])

  const goneAway = useEffectEvent(onGone)
  useEffect(() => {
    const move = slide(top, isLeaving ? away : place)
    move.start(({ finished }) => {
      if (!finished) return
      if (isLeaving) goneAway()
      else setRestsAt(place)
    })
    // One that gives way to a newer alert does not take that one along.
    return () => move.stop()
  }, [top, place, isLeaving])

  return (
    <Animated.View
      {...grip.panHandlers}
      pointerEvents={takesPresses ? 'auto' : 'none'}
      style={[styles.place, { transform: [{ translateY: top }] }]}
    >
      <Touchable
        accessibilityRole="alert"
        accessibilityLiveRegion="assertive"
        onPress={close}
        style={[styles.banner, { backgroundColor: grounds[kind] }]}
      >
        {kind === 'success' ? (
          <Picture source={success} width={28} height={28} />
        ) : (
          <Icon name={kind === 'error' ? 'error-outline' : 'warning-amber'} size={28} color={colors.WHITE_COLOR} />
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
  place: { position: 'absolute', top: 0, start: 8, end: 8, zIndex: 20, userSelect: 'none' },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingVertical: 12,
    paddingHorizontal: edge,
    borderRadius: 12,
    boxShadow: shadows.raised,
  },
  texts: { flex: 1, gap: 2 },
})
