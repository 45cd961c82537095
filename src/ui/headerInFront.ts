import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState, useSyncExternalStore } from 'react'
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native'
import { listeners } from '#/core/listeners'
import { isRightToLeft } from '#/platform/direction'
import { edge } from '#/ui/theme'

type Header = {
  /** The lower edge of the header. */
  foot: number
  /** The place of the title between the header's buttons. */
  title: { start: number; width: number }
}

/** A screen without a header keeps the measures of the last one. */
let header: Header = { foot: 120, title: { start: 68, width: 224 } }
const changes = listeners()

/** The measures of the header in front, for messages and panels near the top of the screen. */
export const headerInFront = () => header

export const useHeaderInFront = () => useSyncExternalStore(changes.add, headerInFront)

/** For a header without a title: messages lie below it. */
export const noTitle = { start: edge, width: 0 }

/** Reports the measures of a header while its screen is in front. Returns the `onLayout` handler of its title. */
export function useHeader(foot: number, titleAtFirst?: Header['title']) {
  const isFocused = useIsFocused()
  const window = useWindowDimensions()
  const [title, setTitle] = useState(titleAtFirst)
  useEffect(() => {
    if (!isFocused || !title) return
    header = { foot, title }
    changes.tell()
  }, [isFocused, foot, title])

  return ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { x, width } = layout
    // The title of a hidden screen has no width. Its last place still holds when the screen comes back.
    if (width > 0) setTitle({ start: isRightToLeft() ? window.width - x - width : x, width })
  }
}
