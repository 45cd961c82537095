import { expect, test, vi } from 'vitest'
import { NoAnswer } from '#/core/client'
import { type Goods, hearFromPage, payOnce } from '#/payments/payOnce'

const { stored, disk } = vi.hoisted(() => ({ stored: new Map<string, string>(), disk: { isFull: false } }))
vi.mock('#/platform/storage', () => ({
  storage: {
    get: async (key: string) => {
      if (disk.isFull) throw new Error('full')
      return stored.get(key) ?? null
    },
    set: async (key: string, value: string) => {
      if (disk.isFull) throw new Error('full')
      stored.set(key, value)
    },
  },
}))

type Had = Goods & { id: string; isCancelled?: boolean }

/** What the customer has, and every try to buy more. Each goes out by its own line. */
function shop(kind: string) {
  const had: Had[] = []
  const shop = {
    had,
    sent: 0,
    canList: true,
    refusal: undefined as string | undefined,
    /** The line is slow, until this is called. */
    letGo: () => {},
    slow: undefined as Promise<void> | undefined,
    /** `line`: the service hears it, or not; the phone hears the answer, or nothing more at all, or all of it late. */
    buy: (
      details: string,
      line: 'whole' | 'unheard' | 'broken' | 'slow' | 'dropped' | 'bank' = 'whole',
      pay = payOnce,
    ) =>
      pay<Had, { redirectLink?: string }>(
        {
          goods: { kind, details },
          list: async () => {
            await shop.slow
            if (!shop.canList) throw new NoAnswer()
            return shop.refusal ? { error: shop.refusal } : { success: [...had] }
          },
          idOf: ({ id }) => id,
          goodsOf: (one) => (one.isCancelled ? undefined : one),
          success: 'found',
        },
        async () => {
          if (line === 'dropped') throw new NoAnswer()
          shop.sent += 1
          if (line === 'bank') return { success: 'ask the bank', redirectLink: `bank/${kind}` }
          had.push({ id: String(had.length), kind, details })
          if (line === 'broken') shop.canList = false
          if (line === 'slow') shop.slow = new Promise((resolve) => (shop.letGo = resolve))
          if (line !== 'whole') throw new NoAnswer()
          return { success: 'bought' }
        },
      ),
  }
  return shop
}

test('is found among what he has, at once or at the next press, and is not sent again', async () => {
  const { buy, ...trucks } = shop('at once')
  expect(await buy('2 trucks', 'unheard')).toMatchObject({ success: 'found', orderID: '0' })
  expect(await buy('2 trucks')).toMatchObject({ success: 'bought' })
  expect(trucks.had).toHaveLength(2)

  const later = shop('later')
  later.had.push({ id: 'old', kind: 'later', details: '2 trucks' })
  await expect(later.buy('2 trucks', 'broken')).rejects.toThrow(NoAnswer)
  await expect(later.buy('2 trucks')).rejects.toThrow(NoAnswer)
  later.canList = true
  expect(await later.buy('2 trucks')).toMatchObject({ success: 'found', orderID: '1' })
  expect(later.sent).toBe(1)
})

test('counts as arrived only where it is what was sent, is new, and still stands', async () => {
  const { buy, had } = shop('contracts')
  had.push({ id: 'old', kind: 'contracts', details: '1 truck' })
  await expect(buy('1 truck', 'dropped')).rejects.toThrow(NoAnswer)
  expect(await buy('3 trucks')).toMatchObject({ success: 'bought' })
  had.push({ id: 'gone', kind: 'contracts', details: '1 truck', isCancelled: true })
  expect(await buy('1 truck')).toMatchObject({ success: 'bought' })
})

test('whoever has changed something since hears that the first has arrived, before he pays for both', async () => {
  const trucks = shop('changed')
  await expect(trucks.buy('at 10:00', 'broken')).rejects.toThrow(NoAnswer)
  trucks.canList = true
  expect((await trucks.buy('at 10:10')).error).toBeTruthy()
  expect(await trucks.buy('at 10:10')).toMatchObject({ success: 'bought' })
})

test('an order that the app itself has put off since is still the one that he pays for', async () => {
  const sent: Goods[] = []
  const buy = (hour: number, minute: number, isHeard = true) => {
    const goods = { kind: 'put off', details: '2 trucks', start: new Date(2026, 11, 24, hour, minute) }
    const list = async () => {
      if (!isHeard && sent.length > 0) throw new NoAnswer()
      return { success: [...sent] }
    }
    const found = { idOf: ({ start }: Goods) => String(start), goodsOf: (one: Goods) => one, success: 'found' }
    return payOnce({ goods, list, ...found }, async () => {
      sent.push(goods)
      if (!isHeard) throw new NoAnswer()
      return { success: 'bought' }
    })
  }
  await expect(buy(10, 41, false)).rejects.toThrow(NoAnswer)
  expect(await buy(10, 53)).toMatchObject({ success: 'found' })
  expect(await buy(10, 53)).toMatchObject({ success: 'bought' })
})

test('a bank’s page that was left may have paid; once it has told, the next purchase is a new one', async () => {
  const { buy, had } = shop('bank')
  await buy('100 SR', 'bank')
  had.push({ id: 'paid', kind: 'bank', details: '100 SR' })
  expect(await buy('100 SR')).toMatchObject({ success: 'found' })
  await buy('100 SR', 'bank')
  had.push({ id: 'paid too', kind: 'bank', details: '100 SR' })
  await hearFromPage('bank/bank')
  expect(await buy('100 SR')).toMatchObject({ success: 'bought' })
})

test('whoever closes the app after a lost answer does not pay again at the next start', async () => {
  const trucks = shop('restart')
  await expect(trucks.buy('2 trucks', 'broken')).rejects.toThrow(NoAnswer)
  trucks.canList = true
  vi.resetModules()
  const next = await import('#/payments/payOnce')
  expect(await trucks.buy('2 trucks', 'whole', next.payOnce)).toMatchObject({ success: 'found' })
  expect(await trucks.buy('2 trucks', 'whole', next.payOnce)).toMatchObject({ success: 'bought' })
})

test('a phone that cannot store anything pays all the same, and no second time', async () => {
  vi.resetModules()
  disk.isFull = true
  const { payOnce: pay } = await import('#/payments/payOnce')
  const trucks = shop('full')
  expect(await trucks.buy('1 truck', 'whole', pay)).toMatchObject({ success: 'bought' })
  expect((await trucks.buy('2 trucks', 'broken', pay).catch((failure: Error) => failure)).toString()).toMatch(
    'NoAnswer',
  )
  trucks.canList = true
  expect(await trucks.buy('2 trucks', 'whole', pay)).toMatchObject({ success: 'found' })
  disk.isFull = false
})

test('what is found once the customer has given up waiting counts at his next press', async () => {
  vi.useFakeTimers()
  const trucks = shop('late')
  const lost = expect(trucks.buy('2 trucks', 'slow')).rejects.toThrow(NoAnswer)
  await vi.advanceTimersByTimeAsync(10_000)
  await lost
  trucks.letGo()
  vi.useRealTimers()
  expect(await trucks.buy('2 trucks')).toMatchObject({ success: 'found' })
  expect(trucks.sent).toBe(1)
})

test('whoever is refused his list, as a new customer may be, buys all the same, and hears of a lost answer', async () => {
  const trucks = shop('first')
  trucks.refusal = 'You have no orders'
  expect(await trucks.buy('1 truck')).toMatchObject({ success: 'bought' })
  const lost = trucks.buy('2 trucks', 'unheard')
  await expect(lost).rejects.toThrow(NoAnswer)
  // As long as nobody tells whether it has arrived, nothing more goes out.
  expect(await trucks.buy('2 trucks')).toEqual({ error: 'You have no orders' })
  trucks.refusal = undefined
  // It is there, but nobody knows since when.
  expect((await trucks.buy('2 trucks')).error).toBeTruthy()
  expect(trucks.sent).toBe(2)
  expect(await trucks.buy('2 trucks')).toMatchObject({ success: 'bought' })
})

test('nothing goes out while another tab waits for its answer', async () => {
  const trucks = shop('two tabs')
  const both = await Promise.all([trucks.buy('2 trucks'), trucks.buy('2 trucks')])
  expect(both).toMatchObject([{ success: 'bought' }, { error: expect.any(String) }])
  expect(trucks.sent).toBe(1)
  expect(await trucks.buy('2 trucks')).toMatchObject({ success: 'bought' })
})
