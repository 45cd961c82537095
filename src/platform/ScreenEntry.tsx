import type { ReactNode } from 'react'

/** Phones slide the next screen in by themselves. */
export const ScreenEntry = ({ children }: { children: ReactNode }) => children
