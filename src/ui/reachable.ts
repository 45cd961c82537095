/**
 * Props that keep screen readers (`aria-hidden`) and the browser's focus (`inert`) out of a part of the app while
 * something else covers it. Phones draw no view for an element that only groups others, until it is hidden: without
 * `collapsable`, they would take all that it holds out of the window and put it back each time.
 */
export const reachable = (flag: boolean) => ({ 'aria-hidden': !flag, inert: !flag, collapsable: false })
