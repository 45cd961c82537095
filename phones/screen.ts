/** A view that the app has drawn. */
export type View = {
  /** As native code calls it, such as "RCTScrollView". */
  name: string
  props: Record<string, unknown>
  children: View[]
  /** What React knows of the view, in all its drawings: also the properties that phones do not get. */
  record: { memoizedProps: Record<string, unknown> }
}

type Report = (record: View['record'], event: string, details: object) => void

const frame = { x: 0, y: 0, width: 390, height: 844 }

/** What phones report of a new view by themselves. */
const firstEvents: Record<string, [event: string, details?: object]> = {
  RNCSafeAreaProvider: ['topInsetsChange', { frame, insets: { top: 47, bottom: 34, left: 0, right: 0 } }],
  RNMapsMapView: ['topMapReady'],
  LottieAnimationView: ['topAnimationFinish'],
}

/** The native side of React Native's drawing, without a picture: it only keeps the views, and reports events. */
export function startScreen() {
  let shown: View[] = []
  let report: Report
  const known = new WeakSet<object>()
  /** The texts that the app has set in fields. On a phone this moves the cursor, and disturbs the keyboard. */
  const textsSet: string[] = []

  const send = ({ record }: View, event: string, details = {}) => report(record, event, details)

  function greetNewViews() {
    for (const view of allOf(shown)) {
      if (known.has(view.record)) continue
      known.add(view.record)
      if (view.props.onLayout) send(view, 'topLayout', { layout: frame })
      const first = firstEvents[view.name]
      if (first) send(view, ...first)
    }
  }

  /** React never changes a view. It draws copies, and then shows them in place of the whole tree. */
  const copy = (view: View, props: object, children: View[]): View => {
    return { ...view, props: { ...view.props, ...props }, children }
  }
  const uiManager = {
    createNode: (_tag: number, name: string, _root: number, props: object, record: View['record']) =>
      copy({ name, props: {}, children: [], record }, props, []),
    cloneNodeWithNewProps: (view: View, props: object) => copy(view, props, view.children),
    cloneNodeWithNewChildren: (view: View) => copy(view, {}, []),
    cloneNodeWithNewChildrenAndProps: (view: View, props: object) => copy(view, props, []),
    appendChild: (view: View, child: View) => view.children.push(child),
    createChildSet: () => [],
    appendChildToSet: (views: View[], view: View) => views.push(view),
    completeRoot(_root: number, views: View[]) {
      shown = views
      setTimeout(greetNewViews)
    },
    registerEventHandler(handler: Report) {
      report = handler
    },
    dispatchCommand(_view: View, command: string, [, text]: [number, string]) {
      if (command === 'setTextAndSelection') textsSet.push(text)
    },
  }
  return { uiManager, send, textsSet, views: () => allOf(shown) }
}

/** These views and all that they hold. */
export const allOf = (views: View[]): View[] => views.flatMap((view) => [view, ...allOf(view.children)])
