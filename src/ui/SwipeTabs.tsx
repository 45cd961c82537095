import { type ComponentType, memo, useDeferredValue, useEffect, useEffectEvent, useRef, useState } from 'react'
import { type ScrollView, StyleSheet, View } from 'react-native'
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

/** Tabs that change by a press on their label or by a swipe. All scenes stay mounted. */
export function SwipeTabs({ tabs, index, onIndexChange }: SwipeTabsProps) {
  const [width, setWidth] = useState(0)
  /** False while only the selected scene is drawn, which the customer waits for. The others follow right after it. */
  const isFull = useDeferredValue(width > 0, false)
  const scenes = useRef<ScrollView>(null)
  /** The width for which the scenes have been put in their place. */
  const placedWidth = useRef(0)
  /** The scene to which the view has scrolled, or is scrolling. */
  const shown = useRef(0)
  /** How far the view is scrolled. */
  const position = useRef(0)
  /** What moves the view: the app, which passes other scenes on the way to the chosen one, or a finger that lies on it. */
  const mover = useRef<'app' | 'finger'>(undefined)
  const standstill = useRef<ReturnType<typeof setTimeout>>(undefined)

  const offsetOf = (at: number) => pageOffset(at, { count: tabs.length, width })
  const sceneWithin = (distance: number) =>
    tabs.findIndex((_, at) => Math.abs(position.current - offsetOf(at)) <= distance)
  const scrollToShown = (animated: boolean) => scenes.current?.scrollTo({ x: offsetOf(shown.current), animated })

  const showChosen = useEffectEvent(() => {
    const isPlaced = placedWidth.current === width
    if (!isPlaced) {
      clearTimeout(standstill.current)
      placedWidth.current = width
      shown.current = 0
      position.current = offsetOf(0)
    }
    if (width === 0 || shown.current === index) return
    shown.current = index
    mover.current = 'app'
    scrollToShown(isPlaced)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new width changes the position of the scene
  useEffect(() => {
    // Android scrolls before it draws what is new. Without this wait the first scene would stay in view.
    const frame = requestAnimationFrame(() => showChosen())
    return () => cancelAnimationFrame(frame)
  }, [index, width])

  const select = (at: number) => {
    if (at < 0 || at === shown.current) return
    shown.current = at
    onIndexChange(at)
  }

  /** Selects a scene once a swipe has reached it completely. */
  const onScroll = (x: number) => {
    position.current = x
    const reached = sceneWithin(2)
    if (mover.current !== 'app') select(reached)
    else if (reached === shown.current) mover.current = undefined
    awaitStandstill()
  }

  /**
   * A change of the layout or a touch can stop the view between two scenes. It then goes on to the chosen one, or after
   * a swipe to the nearest one.
   */
  const settle = () => {
    if (mover.current === 'finger') return
    if (mover.current !== 'app') select(sceneWithin(width / 2))
    if (sceneWithin(0.5) !== shown.current) scrollToShown(true)
  }
  const awaitStandstill = () => {
    clearTimeout(standstill.current)
    // While the phone is busy, its reports of a movement come late. They arrive during the second wait.
    standstill.current = setTimeout(() => {
      standstill.current = setTimeout(settle, 50)
    }, 150)
  }

  const hold = () => {
    mover.current = 'finger'
  }
  const release = () => {
    mover.current = undefined
    awaitStandstill()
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
        // A hidden screen has width 0.
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}
        onTouchStart={hold}
        onTouchEnd={release}
        // Android ends the touch when it becomes a swipe.
        onScrollEndDrag={release}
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
              {(isFull || at === index) && <Content Scene={Scene} />}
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
