import { memo, useRef } from 'react'
import { StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native'
import { localized } from '#/core/language'
import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import type { StoryRecord } from '#/home/api'
import { actionOf } from '#/home/stories/actionOf'
import { phone } from '#/platform/phone'
import { Picture } from '#/ui/Picture'
import { offsetFromStart } from '#/ui/pageOffset'
import { SideScroll } from '#/ui/SideScroll'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge } from '#/ui/theme'

type PureListProps = {
  dynamicImagesList: StoryRecord[]
  /** Called with the index of the first visible cover, each time it changes. */
  onIndexChange: (index: number) => void
}

const spacing = 5
const paddingStart = edge - spacing

/** The covers of the stories, two side by side. */
export const PureList = memo(function PureList({ dynamicImagesList, onIndexChange }: PureListProps) {
  const { width } = useWindowDimensions()
  const coverWidth = (width - 55) / 2
  const step = coverWidth + 2 * spacing
  /** Space after the last cover, so that the last pair, or a single cover, can scroll to the front. */
  const paddingEnd = width - 2 * step - paddingStart + (dynamicImagesList.length % 2) * step
  const firstInView = useRef(0)
  const openRoute = useOpenRoute()

  const onScroll = (offset: number) => {
    const index = Math.floor((offset + 1) / step)
    if (index !== firstInView.current) onIndexChange(index)
    firstInView.current = index
  }

  return (
    <SideScroll
      decelerationRate="fast"
      snapToInterval={2 * step}
      onScroll={({ nativeEvent }) => onScroll(offsetFromStart(nativeEvent))}
      style={snapping.strip}
      contentContainerStyle={{ paddingStart, paddingEnd }}
    >
      {dynamicImagesList.map((story, position) => (
        <Touchable
          // biome-ignore lint/suspicious/noArrayIndexKey: stories have no id, and the list is replaced as a whole
          key={position}
          darkens
          accessibilityLabel={story.title ? localized(story.title) : t(actionOf(story)?.label ?? 'Explore_Features')}
          onPress={() => {
            if (story.subImages?.length) openRoute('SubImages', { subImagesParent: story })
          }}
          style={[styles.cover, position % 2 === 0 && snapping.cover]}
        >
          <Picture
            source={story.path}
            width={coverWidth}
            height="100%"
            fit="cover"
            contentPosition="bottom"
            style={styles.picture}
          />
          {story.title && (
            <Text font="medium" color={colors.WHITE_COLOR} align="center" numberOfLines={2} style={styles.title}>
              {localized(story.title)}
            </Text>
          )}
        </Touchable>
      ))}
    </SideScroll>
  )
})

/** Phones snap by `snapToInterval`. A browser needs these styles instead. */
const snapping = {
  strip: { scrollSnapType: 'x mandatory', scrollPaddingInlineStart: paddingStart } as ViewStyle,
  cover: { scrollSnapAlign: 'start' } as ViewStyle,
}

const styles = StyleSheet.create({
  cover: {
    height: phone.os === 'ios' ? 225 + 2 * spacing : '100%',
    maxHeight: '100%',
    padding: spacing,
    borderRadius: 20,
  },
  // The title is white: until the picture has come, it stands on this green.
  picture: { borderRadius: 20, backgroundColor: colors.PRIMARY_GREEN },
  title: { position: 'absolute', bottom: spacing, start: spacing, end: spacing, padding: 8 },
})
