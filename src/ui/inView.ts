import { useIsFocused } from '@react-navigation/native'
import { createContext, useContext, useState } from 'react'

/** False in the scenes of `SwipeTabs` that are not selected. They stay mounted. */
export const InView = createContext(true)

/** Whether this part of a page has been in view since it appeared, for what a screen reader should speak by itself. */
export function useWasInView() {
  const isFocused = useIsFocused()
  const isInView = useContext(InView) && isFocused
  const [wasInView, setWasInView] = useState(isInView)
  if (isInView && !wasInView) setWasInView(true)
  return wasInView
}
