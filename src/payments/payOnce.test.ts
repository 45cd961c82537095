import { expect, test } from 'vitest'
import { NoAnswer } from '#/core/client'
import { payOnce } from '#/payments/payOnce'

test.each([
  { found: { success: 'bought' }, answer: { success: 'bought' }, sent: 1, what: 'is not sent again once it is there' },
  { found: undefined, answer: { success: 'sent' }, sent: 2, what: 'is sent again where nothing is there' },
  { found: { error: 'Not now.' }, answer: { error: 'Not now.' }, sent: 1, what: 'waits while nobody can tell' },
])('a payment whose answer was lost $what', async ({ found, answer, sent, what }) => {
  let times = 0
  const send = async () => {
    times += 1
    if (times === 1) throw new NoAnswer()
    return { success: 'sent' }
  }
  const offline = () => Promise.reject(new NoAnswer())
  await expect(payOnce(what, send, offline)).rejects.toThrow(NoAnswer)
  expect(await payOnce(what, send, async () => found)).toEqual(answer)
  expect(times).toBe(sent)
})
