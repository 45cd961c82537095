import { type Books, table } from '../books'

/** The owner of the company for which each employee works. */
const employers = table(() => new Map([['USR1004', 'USR1003']]))

/** All users of the same company, this one included. They share their orders, payments and credit. */
export function colleaguesOf(books: Books, userID: string) {
  const employerOf = (one: string) => employers(books).get(one) ?? one
  return books.users.map((user) => user.userID).filter((one) => employerOf(one) === employerOf(userID))
}
