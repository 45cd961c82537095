import { useEffect, useRef } from 'react'
import { announce } from '#/ui/announce'
import { Text, type TextProps } from '#/ui/Text'

type SpokenTextProps = Omit<TextProps, 'children' | 'accessibilityLiveRegion'> & {
  /** A value that the customer changes, such as a number. It is spoken only when it changes, not when it appears. */
  isValue?: boolean
  children: string | number
}

/** A text that screen readers speak by themselves when it appears or changes. */
export function SpokenText({ isValue = false, children, ...props }: SpokenTextProps) {
  const spoken = useRef(isValue ? children : undefined)
  useEffect(() => {
    if (children !== spoken.current) announce(String(children), isValue ? 'value' : 'message')
    spoken.current = children
  }, [children, isValue])

  return (
    <Text {...props} accessibilityLiveRegion="polite">
      {children}
    </Text>
  )
}
