import type { OrderSection } from '#/core/records'

/** Orders up to this day count as delivered before the app began to ask. */
const cutOff = '2025/01/09'

export const hasRecentOrder = (sections: OrderSection[] | null) =>
  sections?.some(({ title }) => title > cutOff) ?? false

/** The service says it by a flag or by the list of what the customer has given. */
export const hasRated = (answer: { status?: boolean } | unknown[] | undefined) =>
  Array.isArray(answer) ? answer.length > 0 : !!answer?.status
