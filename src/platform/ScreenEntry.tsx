import type { ReactNode } from 'react'

/** Draws the screen as it is: on phones, the navigation library animates it. */
export const ScreenEntry = ({ children }: { children: ReactNode }) => children
