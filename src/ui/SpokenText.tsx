import { useEffect, useState } from 'react'
import { announce } from '#/ui/announce'
import { Text, type TextProps } from '#/ui/Text'

type SpokenTextProps = Omit<TextProps, 'children' | 'accessibilityLiveRegion'> & {
  /** A value that the customer changes, such as a number. It is spoken only when it changes, not when it appears. */
  isValue?: boolean
  children: string | number
}

/** A text that screen readers speak by themselves when it appears or changes. */
export function SpokenText({ isValue = false, children, ...props }: SpokenTextProps) {
  const [first] = useState(children)
  // Android speaks a live region already when it appears, so a value becomes one with its first change.
  const [isSpoken, setIsSpoken] = useState(!isValue)
  if (!isSpoken && children !== first) setIsSpoken(true)
  useEffect(() => {
    if (isSpoken) announce(String(children), isValue ? 'value' : 'message')
  }, [isSpoken, children, isValue])

  return (
    <Text {...props} accessibilityLiveRegion={isSpoken ? 'polite' : 'none'}>
      {children}
    </Text>
  )
}
