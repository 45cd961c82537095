import type { OrderSection } from '#/core/records'

/** Orders up to this day do not count, since they are older than the request for ratings. */
const cutOff = '2025/01/09'

/** The id of the order that was delivered last, if it counts. The list begins with the newest orders. */
export const recentOrder = (sections: OrderSection[] | null) =>
  sections?.find(({ title }) => title > cutOff)?.data[0]?.orderID

/** The service answers with a flag, or with the list of ratings that the customer has given. */
export const hasRated = (answer: { status?: boolean } | unknown[] | undefined) =>
  Array.isArray(answer) ? answer.length > 0 : !!answer?.status
