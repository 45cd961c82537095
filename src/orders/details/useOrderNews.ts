import { same } from '#/core/records'
import { useLiveEvents } from '#/notifications/liveEvents'

/** Something has happened to an order, or somebody else whose order it is has cancelled it: its open page reads it anew. */
export function useOrderNews(orderID: string, reload: () => unknown) {
  useLiveEvents((event, news) => {
    // This piece of news names no order.
    if (event === 'USER_CANCELLED_ORDER' || same(news.orderID, orderID)) reload()
  })
}
