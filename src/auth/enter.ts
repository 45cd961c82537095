import { type Routes, root } from '#/core/navigation'

/** Signing in or registering is done: the app starts anew at this tree, and no way back leads to the forms. */
export const enter = <Name extends 'AppStack' | 'AppStackCompany' | 'AuthLoading'>(name: Name, params?: Routes[Name]) =>
  root.reset({ index: 0, routes: [{ name, params }] })
