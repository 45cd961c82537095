import { createContext, type Ref } from 'react'
import { type PressableProps, ScrollView, type ScrollViewProps } from 'react-native'
import { isRightToLeft } from '#/platform/direction'
import { phone } from '#/platform/phone'

/** How far a finger may slide away from a button before its press is dropped. */
export const PressRoom = createContext<PressableProps['pressRetentionOffset']>(undefined)

/**
 * iPhones measure the buttons of a row that runs right to left in the wrong place (react-native issue 55153). A finger
 * that moves a little would then have left its button at once. Scrolling still ends the press.
 */
const anywhereBeside = { left: 10_000, right: 10_000 }

/** A `ScrollView` that scrolls sideways. */
export const SideScroll = (props: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <PressRoom value={phone.os === 'ios' && isRightToLeft() ? anywhereBeside : undefined}>
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      // Android leaves out the last events of a scroll if it is asked for fewer.
      scrollEventThrottle={16}
      {...props}
    />
  </PressRoom>
)
