import { type Books, table } from '../books'

/** Who works for whom: the owner of his company, by the employee. */
const employers = table(() => new Map([['USR1004', 'USR1003']]))

/** A company is one customer, whatever it is called: what one of its people orders or pays stands in the books of all. */
export function colleaguesOf(books: Books, userID: string) {
  const employerOf = (one: string) => employers(books).get(one) ?? one
  return books.users.map((user) => user.userID).filter((one) => employerOf(one) === employerOf(userID))
}
