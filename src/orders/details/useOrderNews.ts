import { same } from '#/core/records'
import { useLiveEvents } from '#/notifications/liveEvents'

/** These pieces of news do not say which order they are about. */
const namesNone = ['USER_CANCELLED_ORDER', 'PACKET_ASSIGNED_BY_ADMIN']

/** Something has happened to an order, or somebody else whose order it is has cancelled it: its open page reads it anew. */
export function useOrderNews(orderID: string, reload: () => unknown) {
  useLiveEvents((event, news) => {
    if (namesNone.includes(event) || same(news.orderID, orderID)) reload()
  })
}
