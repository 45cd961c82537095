import { type ReactElement, type ReactNode, useEffect, useState } from 'react'
import { ActivityIndicator, SectionList, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { dayHeading, type Section } from '#/core/days'
import { useNow } from '#/core/screen'
import { PullToRefresh } from '#/ui/list/PullToRefresh'
import { Failed, Waiting } from '#/ui/PageState'
import { Recover } from '#/ui/Recover'
import { Text } from '#/ui/Text'
import { colors, edge } from '#/ui/theme'

type DayListProps<Record> = {
  /** Null or undefined until the first answer. */
  sections: Section<Record>[] | null | undefined
  keyOf: (record: Record) => string
  /** Draws one record. Use a `memo` component, so that long lists stay fast. */
  renderRow: (record: Record) => ReactElement
  /** Shown if the list is empty. */
  empty: ReactNode
  isLoading?: boolean
  onRefresh?: () => unknown
  /** Called near the end of the list, to load the next page. */
  onEnd?: () => void
  /** Shows a spinner at the end while the next page is loading. */
  isGrowing?: boolean
  /** The next page could not be loaded. `onEnd` is called again once the list has left its end a little, and returned. */
  hasFailed?: boolean
  header?: ReactElement
  style?: StyleProp<ViewStyle>
}

/** A list of records under headings for their days. It can be pulled down to refresh it, and load more pages. */
export function DayList<Record>({
  sections,
  keyOf,
  renderRow,
  empty,
  isLoading = false,
  onRefresh,
  onEnd,
  isGrowing = false,
  hasFailed = false,
  header,
  style,
}: DayListProps<Record>) {
  const today = useNow()
  const insets = useSafeAreaInsets()
  const hasRows = sections?.some(({ data }) => data.length > 0) ?? false
  /** The first request starts after the first drawing. It can fail before `isLoading` was ever drawn. */
  const [isDrawn, setIsDrawn] = useState(false)
  useEffect(() => setIsDrawn(true), [])
  const failed = isDrawn && onRefresh && <Failed onRetry={() => void onRefresh()} />
  const inPlace = isLoading ? <Waiting /> : sections ? empty : failed
  return (
    <SectionList
      sections={hasRows ? (sections ?? []) : []}
      keyExtractor={keyOf}
      renderItem={({ item }) => <Recover>{renderRow(item)}</Recover>}
      renderSectionHeader={({ section: { title } }) =>
        title ? (
          <Text variant="heading" color={colors.PRIMARY_GREEN} style={styles.day}>
            {dayHeading(title, today)}
          </Text>
        ) : null
      }
      ListHeaderComponent={header}
      ListEmptyComponent={<View style={{ flexGrow: 1 }}>{inPlace}</View>}
      // Always as high as its spinner: the list calls `onEnd` again whenever its height changes.
      ListFooterComponent={
        hasRows && onEnd ? (
          <View style={styles.more}>{isGrowing && <ActivityIndicator color={colors.PRIMARY_GREEN} />}</View>
        ) : null
      }
      ItemSeparatorComponent={Gap}
      refreshControl={
        onRefresh && <PullToRefresh refreshing={isLoading && hasRows} onRefresh={() => void onRefresh()} />
      }
      onEndReached={hasRows ? onEnd : undefined}
      onEndReachedThreshold={hasFailed ? 0.02 : 0.5}
      stickySectionHeadersEnabled={false}
      keyboardShouldPersistTaps="handled"
      initialNumToRender={6}
      // Measured with a thousand orders on a slow phone: this window needs the fewest renders.
      windowSize={11}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, { paddingBottom: Math.max(insets.bottom, edge) }, style]}
    />
  )
}

const Gap = () => <View style={{ height: 12 }} />

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: edge, paddingTop: 4 },
  day: { paddingTop: edge, paddingBottom: 8 },
  more: { height: 52, justifyContent: 'center' },
})
