import { useEffectEvent, useRef, useState } from 'react'
import { PanResponder, StyleSheet, View } from 'react-native'
import { isRightToLeft } from '#/platform/direction'
import { Icon } from '#/ui/Icon'
import { Text } from '#/ui/Text'
import { touchSize } from '#/ui/theme'

type StarRatingProps = {
  label: string
  value: number
  onChange: (value: number) => void
  readonly?: boolean
  /** Allows only whole stars, and hides the number above them. */
  isWhole?: boolean
  size?: number
  gap?: number
  color?: string
  /** Colour of the remaining stars. By default they are drawn as outlines. */
  restColor?: string
}

const count = 5

/** Five stars, chosen by a press or by sliding over them. */
export function StarRating({
  label,
  value,
  onChange,
  readonly = false,
  isWhole = false,
  size = 44,
  gap = 0,
  color = '#FFB400',
  restColor,
}: StarRatingProps) {
  const row = useRef<View>(null)
  const step = isWhole ? 1 : 0.5
  const give = (stars: number) => {
    if (!readonly) onChange(Math.min(Math.max(stars, step), count))
  }

  /** The place of the stars in the window, and their value, when the finger came. */
  const before = useRef({ x: 0, width: 0, value })
  const start = useEffectEvent((pageX: number) =>
    row.current?.measureInWindow((x, _, width) => {
      before.current = { x, width, value }
      rate(pageX)
    }),
  )
  const rate = useEffectEvent((pageX: number) => {
    const { x, width } = before.current
    if (width === 0) return
    const share = (isRightToLeft() ? x + width - pageX : pageX - x) / width
    give(Math.ceil((share * count) / step) * step)
  })
  const giveBack = useEffectEvent(() => {
    if (!readonly) onChange(before.current.value)
  })
  const [touch] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => true,
      // Android otherwise lets no page scroll while the finger is on the stars.
      onShouldBlockNativeResponder: () => false,
      onPanResponderGrant: (_, { x0 }) => start(x0),
      onPanResponderMove: (_, { moveX }) => rate(moveX),
      // The finger scrolls the page: it was not meant for the stars.
      onPanResponderTerminate: () => giveBack(),
    }),
  )

  return (
    <View style={styles.rating}>
      {!isWhole && (
        <Text variant="amount" align="center">
          {value.toFixed(1)}
        </Text>
      )}
      <View
        ref={row}
        {...touch.panHandlers}
        accessible
        role="slider"
        aria-label={label}
        // Phones speak the value as a percentage, which is right only if the range starts at 0.
        aria-valuemin={0}
        aria-valuemax={count}
        aria-valuenow={value}
        aria-disabled={readonly}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) =>
          give(value + (nativeEvent.actionName === 'increment' ? step : -step))
        }
        style={[styles.stars, { gap }, readonly && { cursor: 'auto' }]}
      >
        {Array.from({ length: count }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: stars never move
          <View key={index} style={isRightToLeft() && styles.turned}>
            <Icon
              name={value > index + 0.5 || restColor ? 'star' : value > index ? 'star-half' : 'star-border'}
              size={size}
              color={value > index || !restColor ? color : restColor}
            />
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  rating: { alignItems: 'center', gap: 4 },
  stars: { flexDirection: 'row', alignItems: 'center', minHeight: touchSize, cursor: 'pointer' },
  turned: { transform: [{ scaleX: -1 }] },
})
