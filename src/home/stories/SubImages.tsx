import { type NavigationProp, useNavigation } from '@react-navigation/native'
import { Image } from 'expo-image'
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Easing, PanResponder, StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type Routes, useOpenRoute, useParams } from '#/core/navigation'
import { useScreenState } from '#/core/screen'
import { t } from '#/core/translations'
import type { StoryMedia } from '#/home/api'
import { actionOf } from '#/home/stories/actionOf'
import { StoryBars } from '#/home/stories/StoryBars'
import { Video } from '#/platform/Video'
import { FullButton } from '#/ui/FullButton'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { slide } from '#/ui/motion'
import { nameOf } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Touchable } from '#/ui/Touchable'

const pictureTime = 5000
const isPicture = ({ imageID }: StoryMedia) => /^(Image|Gif)/.test(imageID ?? '')

/** Plays a story on the whole screen. Tapping a side goes back or on, holding pauses a video, swiping down closes. */
export default function SubImages() {
  const { subImagesParent: story } = useParams('SubImages')
  const navigation = useNavigation<NavigationProp<Routes>>()
  const openRoute = useOpenRoute()
  const insets = useSafeAreaInsets()
  const [state, set, now] = useScreenState({ index: 0, loading: false, playing: true })
  const [progress] = useState(() => new Animated.Value(0))
  const action = actionOf(story)
  const medium = story.subImages[state.index]

  useEffect(() => {
    void Image.prefetch(story.subImages.filter(isPicture).map(({ path }) => path))
    return () => progress.stopAnimation()
  }, [story, progress])

  const close = () => {
    progress.setValue(0)
    if (navigation.isFocused()) navigation.goBack()
  }

  const step = (by: 1 | -1) => {
    const index = now().index + by
    if (!story.subImages[index]) return close()
    progress.setValue(0)
    set({ index, loading: false })
  }
  const next = () => step(1)
  const previous = () => step(-1)

  /** Starts the time of a picture, which runs until another picture is shown. */
  const start = () => {
    set({ loading: false })
    progress.setValue(0)
    slide(progress, 1, pictureTime, Easing.linear).start(({ finished }) => {
      if (finished) next()
    })
  }

  /** Opens the page in the Home tab, from where the way back leads to the dashboard. */
  const openService = () => {
    if (action && navigation.isFocused())
      openRoute('BottomTabScreen', { screen: 'Home', params: { screen: action.route } })
  }

  const handleLongPress = () => set({ playing: false })
  const handlePressOut = () => set({ playing: true })
  const hold = { delayLongPress: 200, onLongPress: handleLongPress, onPressOut: handlePressOut }

  const swipe = useSwipeDown(close)

  return (
    <View style={styles.page} onAccessibilityEscape={close} {...swipe}>
      <StatusBar barStyle="light-content" />
      {medium && isPicture(medium) ? (
        <Picture
          key={state.index}
          source={medium.path}
          width="100%"
          height="100%"
          onLoadStart={() => set({ loading: true })}
          onLoadEnd={start}
        />
      ) : medium ? (
        <Video
          key={state.index}
          source={medium.path}
          paused={!state.playing}
          style={StyleSheet.absoluteFill}
          onLoadStart={() => set({ loading: true })}
          onLoad={() => set({ loading: false })}
          onProgress={({ currentTime, playableDuration }) =>
            // The video reports its position ten times a second. The bar moves on between the reports.
            slide(progress, Math.min((currentTime || 0.001) / (playableDuration || 1), 1), 100, Easing.linear).start()
          }
          onEnd={next}
        />
      ) : null}
      {state.loading && (
        <View style={styles.loading}>
          <LoadingIndicator />
        </View>
      )}
      <View style={[StyleSheet.absoluteFill, styles.zones]}>
        <Touchable darkens accessibilityLabel={nameOf('previous')} {...hold} onPress={previous} style={styles.zone} />
        <Touchable darkens accessibilityLabel={nameOf('next')} {...hold} onPress={next} style={styles.zone} />
      </View>
      <StoryBars count={story.subImages.length} index={state.index} progress={progress} />
      {action && (
        <FullButton
          text={t(action.label)}
          onPress={openService}
          style={[styles.action, { bottom: 30 + insets.bottom }]}
          textProps={{ size: 22, font: 'bold' }}
        />
      )}
    </View>
  )
}

/** Closes the story when the customer has swiped down by more than 50 points. */
function useSwipeDown(onSwipe: () => void) {
  const leave = useEffectEvent(onSwipe)
  const [{ panHandlers }] = useState(() => {
    /** How far the finger had moved before the screen took the touch. From then on `dy` counts from 0. */
    let before = 0
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dy }) => {
        before = dy
        return Math.abs(dy) > 20
      },
      onPanResponderRelease: (_, { dy }) => before + dy > 50 && leave(),
    })
  })
  return panHandlers
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000' },
  loading: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  zones: { flexDirection: 'row' },
  zone: { flex: 1 },
  action: { position: 'absolute', start: 30, end: 30, borderRadius: 30 },
})
