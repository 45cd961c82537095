import { memo, useDeferredValue, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native'
import { useHandlers } from '#/core/screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type CustomPickerProps = {
  /** What the wheel chooses, for screen readers. */
  name: string
  dataSource: readonly string[]
  /** The row that is selected at first. To select another one later, give the wheel a new `key`. */
  selectedIndex?: number
  /** Called for each row that passes the frame, so that the row in the frame is always the selected one. */
  onValueChange: (index: number) => void
  wrapperWidth?: number
  /** How many rows are visible. */
  wrapperHeight?: number
  itemHeight?: number
}

/** A wheel of rows. The row in its frame is selected. */
export function CustomPicker({
  name,
  dataSource,
  selectedIndex = 0,
  onValueChange,
  wrapperWidth = 110,
  wrapperHeight = 3,
  itemHeight = 54,
}: CustomPickerProps) {
  const wheel = useRef<ScrollView>(null)
  const [framed, setFramed] = useState(selectedIndex)
  const margin = ((wrapperHeight - 1) / 2) * itemHeight
  // Draws the visible rows first, and the rest of a long wheel right after them.
  const rows = useDeferredValue(dataSource, dataSource.slice(0, selectedIndex + wrapperHeight))

  const scrollToIndex = (index: number, animated: boolean) =>
    wheel.current?.scrollTo({ y: index * itemHeight, animated })

  const { onPress } = useHandlers({ onPress: (index: number) => scrollToIndex(index, true) })

  const scrollFix = (offset: number) => {
    const index = Math.min(Math.max(Math.round(offset / itemHeight), 0), dataSource.length - 1)
    if (index === framed || index < 0) return
    setFramed(index)
    onValueChange(index)
  }

  return (
    <View
      role="radiogroup"
      aria-label={name}
      style={{ width: wrapperWidth, height: wrapperHeight * itemHeight, margin: 5 }}
    >
      <View pointerEvents="none" style={[styles.frame, { top: margin, height: itemHeight }]} />
      <ScrollView
        ref={wheel}
        nestedScrollEnabled
        bounces={false}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        snapToInterval={itemHeight}
        decelerationRate="fast"
        scrollEventThrottle={16}
        onLayout={() => selectedIndex > 0 && scrollToIndex(selectedIndex, false)}
        onScroll={({ nativeEvent }) => scrollFix(nativeEvent.contentOffset.y)}
        style={snapping.wheel}
        contentContainerStyle={{ paddingVertical: margin }}
      >
        {rows.map((text, index) => (
          <Row key={text} text={text} height={itemHeight} index={index} isFramed={index === framed} onPress={onPress} />
        ))}
      </ScrollView>
    </View>
  )
}

type RowProps = { text: string; height: number; index: number; isFramed: boolean; onPress: (index: number) => void }

const Row = memo(({ text, height, index, isFramed, onPress }: RowProps) => (
  <Text
    size={14}
    rtl={{ size: 14 }}
    color="#515151"
    align="center"
    numberOfLines={1}
    maxFontSizeMultiplier={1}
    accessibilityRole="radio"
    aria-checked={isFramed}
    onPress={() => onPress(index)}
    style={[snapping.row, styles.row, { height, lineHeight: height }, !isFramed && styles.away]}
  >
    {text}
  </Text>
))

/** Phones snap by `snapToInterval`. A browser needs these styles instead. */
const snapping = {
  wheel: { scrollSnapType: 'y mandatory' } as ViewStyle,
  row: { scrollSnapAlign: 'center' } as ViewStyle,
}

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    start: 0,
    end: 0,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.PRIMARY_GREEN,
    backgroundColor: colors.GREEN_TINT,
  },
  // Arabic texts of one line reach into the next one. Here they must not: the wheel counts its rows by their height.
  row: { paddingBottom: 0, marginBottom: 0 },
  away: { opacity: 0.44 },
})
