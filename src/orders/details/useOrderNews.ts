import { same } from '#/core/records'
import { useLiveEvents } from '#/notifications/liveEvents'

/** These events do not say which order they are about. */
const namesNone = ['USER_CANCELLED_ORDER', 'PACKET_ASSIGNED_BY_ADMIN']

/** Reads an order again when a live event is, or may be, about it. Another person may have cancelled the order. */
export function useOrderNews(orderID: string, reload: () => unknown) {
  useLiveEvents((event, news) => {
    if (namesNone.includes(event) || same(news.orderID, orderID)) reload()
  })
}
