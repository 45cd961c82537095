import { AccessibilityInfo } from 'react-native'
import { phone } from '#/platform/phone'

/**
 * Lets an iPhone's screen reader speak a text. Android and browsers need no help: they speak an element that has an
 * `accessibilityLiveRegion`, which iPhones ignore. Nothing may interrupt the text, except if it is a `value`: the next
 * value replaces it.
 */
export function announce(text: string, kind: 'message' | 'value' = 'message') {
  if (phone.os !== 'ios') return
  const how = kind === 'message' ? ({ queue: true, priority: 'high' } as const) : {}
  AccessibilityInfo.announceForAccessibilityWithOptions(text, how)
}
