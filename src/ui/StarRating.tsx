import { useEffectEvent, useRef, useState } from 'react'
import { PanResponder, StyleSheet, View } from 'react-native'
import { isRightToLeft } from '#/platform/direction'
import { Icon } from '#/ui/Icon'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type StarRatingProps = { label: string; value: number; onChange: (value: number) => void; readonly: boolean }

const count = 5
const size = 44

/** Five stars to press or to slide over, in halves. */
export function StarRating({ label, value, onChange, readonly }: StarRatingProps) {
  const row = useRef<View>(null)

  const rate = useEffectEvent((pageX: number) =>
    row.current?.measureInWindow((x, _, width) => {
      const share = isRightToLeft() ? x + width - pageX : pageX - x
      const halves = Math.ceil((share / width) * count * 2)
      if (!readonly) onChange(Math.min(Math.max(halves, 1), count * 2) / 2)
    }),
  )
  const [touch] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => true,
      onPanResponderGrant: (_, { x0 }) => rate(x0),
      onPanResponderMove: (_, { moveX }) => rate(moveX),
    }),
  )

  return (
    <View style={styles.rating}>
      <Text size={24} font="bold" color={colors.PRIMARY_GREEN} align="center">
        {value.toFixed(1)}
      </Text>
      <View
        ref={row}
        {...touch.panHandlers}
        accessible
        role="slider"
        aria-label={label}
        aria-valuemin={0.5}
        aria-valuemax={count}
        aria-valuenow={value}
        aria-disabled={readonly}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) =>
          onChange(Math.min(Math.max(value + (nativeEvent.actionName === 'increment' ? 0.5 : -0.5), 0.5), count))
        }
        style={styles.stars}
      >
        {Array.from({ length: count }, (_, index) => (
          // The place of a star is what it stands for.
          // biome-ignore lint/suspicious/noArrayIndexKey: stars never move
          <View key={index} style={isRightToLeft() && styles.turned}>
            <Icon
              name={value > index + 0.5 ? 'star' : value > index ? 'star-half' : 'star-border'}
              size={size}
              color="#FFB400"
            />
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  rating: { alignItems: 'center', gap: 4 },
  stars: { flexDirection: 'row', cursor: 'pointer' },
  turned: { transform: [{ scaleX: -1 }] },
})
