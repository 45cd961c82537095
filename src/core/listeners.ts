/**
 * A set of functions to call when something happens:
 *
 *   const visits = listeners<[state: AppStateName]>()
 *
 *   const stop = visits.add((state) => …)
 *   visits.tell('active')
 */
export function listeners<News extends unknown[] = []>() {
  const all = new Set<(...news: News) => void>()
  return {
    add: (listener: (...news: News) => void) => {
      all.add(listener)
      return () => {
        all.delete(listener)
      }
    },
    tell: (...news: News) => {
      for (const listener of all) listener(...news)
    },
  }
}
