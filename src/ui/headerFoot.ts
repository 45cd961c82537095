import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'

let foot = 120

/** Where the header of the screen in front ends: what drops from the top rests below it, never on its buttons. */
export const headerFoot = () => foot

export function useHeaderFoot(height: number) {
  const isFocused = useIsFocused()
  useEffect(() => {
    if (isFocused) foot = height
  }, [isFocused, height])
}
