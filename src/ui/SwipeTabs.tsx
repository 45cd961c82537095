import { type ComponentType, memo, useDeferredValue, useEffect, useEffectEvent, useRef, useState } from 'react'
import { type ScrollView, StyleSheet, View } from 'react-native'
import { InView } from '#/ui/inView'
import { pageOffset } from '#/ui/pageOffset'
import { reachable } from '#/ui/reachable'
import { SideScroll } from '#/ui/SideScroll'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, touchSize } from '#/ui/theme'

type SwipeTabsProps = {
  tabs: { title: string; Scene: ComponentType }[]
  index: number
  onIndexChange: (index: number) => void
}

/**
 * Tabs that change by a press on their label or by a swipe. All scenes stay mounted. After a press, the scene is there at
 * once: it does not glide past the others, so that nothing can stop it between two of them.
 */
export function SwipeTabs({ tabs, index, onIndexChange }: SwipeTabsProps) {
  const [width, setWidth] = useState(0)
  /** False while only the selected scene is drawn, which the customer waits for. The others follow right after it. */
  const isFull = useDeferredValue(width > 0, false)
  const scenes = useRef<ScrollView>(null)
  /** The scene in view. Undefined until the first one has been put in its place. */
  const shown = useRef<number>(undefined)
  const offsetOf = (at: number) => pageOffset(at, { count: tabs.length, width })

  const show = useEffectEvent(() => {
    if (width === 0 || shown.current === index) return
    shown.current = index
    scenes.current?.scrollTo({ x: offsetOf(index), animated: false })
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new width changes the position of the scene
  useEffect(() => {
    // Android scrolls before it draws what is new. Without this wait the first scene would stay in view.
    const frame = requestAnimationFrame(() => show())
    return () => cancelAnimationFrame(frame)
  }, [index, width])

  const onLayout = (measured: number) => {
    // A hidden screen has width 0.
    if (measured === 0 || measured === width) return
    shown.current = undefined
    setWidth(measured)
  }

  /** Selects a scene once a swipe has reached it completely. */
  const onScroll = (x: number) => {
    const reached = tabs.findIndex((_, at) => Math.abs(x - offsetOf(at)) < 2)
    if (shown.current === undefined || reached < 0 || reached === shown.current) return
    shown.current = reached
    onIndexChange(reached)
  }

  return (
    <View style={{ flex: 1 }}>
      <View accessibilityRole="tablist" style={styles.labels}>
        {tabs.map(({ title }, at) => (
          <Touchable
            key={title}
            accessibilityRole="tab"
            accessibilityLabel={title}
            aria-selected={at === index}
            onPress={() => onIndexChange(at)}
            style={[styles.label, at === index && styles.chosen]}
          >
            <Text
              size={13}
              font="medium"
              rtl={{ size: 14, font: 'bold' }}
              align="center"
              numberOfLines={1}
              maxFontSizeMultiplier={1.1}
              color={at === index ? colors.PRIMARY_GREEN : colors.DEFAULT_FONT_COLOR}
              style={{ textTransform: 'capitalize' }}
            >
              {title}
            </Text>
          </Touchable>
        ))}
      </View>
      <SideScroll
        ref={scenes}
        pagingEnabled
        onLayout={({ nativeEvent }) => onLayout(nativeEvent.layout.width)}
        onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
          if (layoutMeasurement.width > 0) onScroll(contentOffset.x)
        }}
        style={{ flex: 1 }}
        contentContainerStyle={{ width: width * tabs.length }}
      >
        {width > 0 &&
          tabs.map(({ title, Scene }, at) => (
            <View
              key={title}
              role="tabpanel"
              aria-label={title}
              style={{ width, height: '100%' }}
              {...reachable(at === index)}
            >
              <InView value={at === index}>{(isFull || at === index) && <Content Scene={Scene} />}</InView>
            </View>
          ))}
      </SideScroll>
    </View>
  )
}

/** The content of a scene. It is not drawn again when another tab is selected. */
const Content = memo(({ Scene }: { Scene: ComponentType }) => <Scene />)

const styles = StyleSheet.create({
  labels: {
    flexDirection: 'row',
    backgroundColor: colors.WHITE_COLOR,
    borderBottomWidth: 1,
    borderBottomColor: colors.LINE,
  },
  label: {
    flex: 1,
    minHeight: touchSize,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderBottomWidth: 2,
    borderBottomColor: colors.WHITE_COLOR,
  },
  chosen: { borderBottomColor: colors.PRIMARY_GREEN },
})
