import type { OrderSection } from '#/core/records'

/** Orders up to this day do not count, since they are older than the request for ratings. */
const cutOff = '2025/01/09'

export const hasRecentOrder = (sections: OrderSection[] | null) =>
  sections?.some(({ title }) => title > cutOff) ?? false

/** The service answers with a flag, or with the list of ratings that the customer has given. */
export const hasRated = (answer: { status?: boolean } | unknown[] | undefined) =>
  Array.isArray(answer) ? answer.length > 0 : !!answer?.status
