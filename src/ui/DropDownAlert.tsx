import { useEffect, useRef, useState } from 'react'
import { Animated, PanResponder, StyleSheet, View } from 'react-native'
import success from '#/assets/images/success.png'
import { type AlertKind, DropDownHolder } from '#/core/DropDownHolder'
import { headerFoot } from '#/ui/headerFoot'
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

function Banner({ kind, title, message, onGone }: Alert & { onGone: () => void }) {
  const [place] = useState(() => headerFoot() + 8)
  const [top] = useState(() => new Animated.Value(-place - 120))
  const [actions] = useState(() => {
    const close = () => slide(top, -place - 120).start(({ finished }) => finished && onGone())
    const grip = PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dy }) => dy < -4,
      onPanResponderMove: (_, { dy }) => top.setValue(Math.min(dy, 0)),
      onPanResponderRelease: (_, { dy, vy }) => (dy < -24 || vy < -0.3 ? close() : slide(top, 0).start()),
    })
    return { close, grip }
  })

  useEffect(() => {
    slide(top, 0).start()
    const timer = setTimeout(actions.close, lifetime)
    return () => clearTimeout(timer)
  }, [top, actions])

  return (
    <Animated.View
      {...actions.grip.panHandlers}
      style={[styles.place, { top: place, transform: [{ translateY: top }] }]}
    >
      <Touchable
        accessibilityRole="alert"
        accessibilityLiveRegion="assertive"
        onPress={actions.close}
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
  place: { position: 'absolute', start: 8, end: 8, zIndex: 20, userSelect: 'none' },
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
