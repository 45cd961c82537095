import { afterEach, expect, test, vi } from 'vitest'
import { get, ifAnswered } from '#/core/client'

afterEach(() => vi.unstubAllGlobals())

const calls = {
  record: get('BASE_API_URL', '/record'),
  count: get('BASE_API_URL', '/count', { isCount: true }),
  body: get('BASE_API_URL', '/body', { payload: 'body' }),
  none: get('BASE_API_URL', '/none', { payload: 'none' }),
  user: get('BASE_API_URL', '/user', { keepsNull: true }),
}
const noAnswer = undefined
const crash = { message: 'Internal server error' }

test.each([
  { call: 'record', status: 200, body: { success: [], error: null }, reply: { success: [] } },
  { call: 'record', status: 500, body: { success: 'Done' }, reply: { success: 'Done' } },
  { call: 'record', status: 200, body: { success: 0 }, reply: { error: '' } },
  { call: 'record', status: 200, body: crash, reply: { ...crash, error: '' } },
  { call: 'record', status: 500, body: crash, reply: noAnswer },
  { call: 'record', status: 500, body: { error: 'Closed', isOver: true }, reply: { error: 'Closed', isOver: true } },
  {
    call: 'record',
    status: 200,
    body: { error: { message: 'Take care', used: 9 } },
    reply: { error: 'Take care', used: 9 },
  },
  { call: 'record', status: 200, body: { success: [null, { size: null, id: 1 }] }, reply: { success: [{ id: 1 }] } },
  { call: 'user', status: 200, body: { success: [{ city: null }] }, reply: { success: [{ city: null }] } },
  { call: 'count', status: 200, body: { success: 0 }, reply: { success: 0 } },
  { call: 'count', status: 200, body: { success: null }, reply: { error: '' } },
  { call: 'body', status: 200, body: { amount: 5 }, reply: { amount: 5, success: { amount: 5 } } },
  { call: 'body', status: 200, body: { error: 'Nothing earned' }, reply: { error: 'Nothing earned' } },
  { call: 'body', status: 200, body: 'OK', reply: noAnswer },
  { call: 'body', status: 500, body: crash, reply: noAnswer },
  { call: 'none', status: 200, body: 'OK', reply: { success: {} } },
  { call: 'none', status: 500, body: 'Sorry', reply: noAnswer },
] as const)('a $call: status $status with $body is $reply', async ({ call, status, body, reply }) => {
  const text = typeof body === 'string' ? body : JSON.stringify(body)
  vi.stubGlobal('fetch', async () => new Response(text, { status }))
  expect(await ifAnswered(calls[call]({} as never))).toEqual(reply)
})
