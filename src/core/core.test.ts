import { afterEach, describe, expect, it, vi } from 'vitest'
import { buildUrl, dropAnswers, get, post, postForm } from '#/core/client'
import { dateText, groupByDay, serviceTime, timeOfService, timeText } from '#/core/days'
import {
  addCountryCode,
  convertNumbersToEng,
  keptTogether,
  leftToRight,
  numberExtractor,
  removeCountryCode,
} from '#/core/digits'
import { labelled, localized, orderText, planText, truckName } from '#/core/language'
import { amountText, discountText, riyals, round, rounded, sumText } from '#/core/money'
import type { LocalizedName } from '#/core/records'
import * as actions from '#/core/store'
import { setLanguage, t, tText } from '#/core/translations'
import { validate } from '#/core/validate'

afterEach(() => {
  setLanguage('en')
  vi.unstubAllGlobals()
})

describe('digits and numbers', () => {
  it('reads the digits of Arabic and Urdu keyboards', () => {
    expect(convertNumbersToEng('٠١٢٣٤٥٦٧٨٩ ۰۱۲۳۴۵۶۷۸۹ 12-a')).toBe('0123456789 0123456789 12-a')
  })

  it.each([
    ['966512345678', '0512345678', '966512345678'],
    ['0512345678', '0512345678', '966512345678'],
    ['512345678', '0512345678', '966512345678'],
    ['9876543210', '9876543210', '919876543210'],
    ['+966512345678', '+966512345678', '+966512345678'],
    ['12345', '12345', '12345'],
    ['', '', ''],
  ])('shows and stores %s', (number, shown, stored) => {
    expect([removeCountryCode(number), addCountryCode(number)]).toEqual([shown, stored])
  })

  it.each([
    ['+966 51 234 5678', '966512345678'],
    ['٠٥١ ٢٣٤ ٥٦٧٨', '0512345678'],
    ['(none)', null],
  ])('takes the number %s from the contacts', (written, taken) => expect(numberExtractor(written)).toBe(taken))

  it.each([
    [1.005, 2, 1.01],
    [2.345, 2, 2.35],
    [-2.345, 2, -2.34],
    [2.5, 0, 3],
    [1e-7, 2, 0],
  ])('rounds %d to %d places', (value, places, result) => expect(round(value, places)).toBe(result))

  it('adds amounts exactly', () => expect(riyals(75.05, 0.1, -0.001)).toBe(75.15))

  it('takes amounts that come as texts, and writes no sum if one is missing', () => {
    const { price, discount, fee, vat } = JSON.parse('{ "price": "63.25", "discount": "0", "fee": 5 }')
    expect([sumText(price, fee), sumText(price, -fee), sumText(fee, vat)]).toEqual(['68.25', '58.25', ''])
    expect(discountText(discount)).toBe(0)
  })

  it('writes amounts rounded, but keeps the decimals of a text', () =>
    expect([209.30000000000004, '209.30'].map(amountText)).toEqual(['209.3\u00a0SR', '209.30\u00a0SR']))
})

it('writes nothing for what a record lacks', () => {
  const { price, date, phone, name }: { [field: string]: undefined } = {}
  expect([
    ...[amountText(price), amountText(riyals(12, Number(price))), rounded(price)],
    ...[dateText(date, 'D MMMM'), dateText('', 'D MMMM'), timeText(date)],
    ...[leftToRight(phone), removeCountryCode(phone), keptTogether(name), localized({} as LocalizedName)],
  ]).toEqual(Array(10).fill(''))
  expect([labelled('Plate no.', name), labelled('Plate no.', '1234 ABC')]).toEqual([
    'Plate no.',
    'Plate no. - 1234 ABC',
  ])
})

it('marks each failing field with its first message', () => {
  const rules = {
    city: ['required' as const],
    name: [() => '', () => 'B', () => 'C'],
    count: 'required' as const,
    again: (value: never, values: { name: string }) => value !== values.name && 'differs',
  }
  expect(validate({ city: 0, name: 'x', count: '', again: 'y', free: '' } as never, rules as never)).toEqual({
    city: 'Required',
    name: 'B',
    again: 'differs',
  })
})

describe('texts', () => {
  it('falls back to English, then to the key', () => {
    setLanguage('fr' as never)
    expect(t('Wallet')).toBe('Wallet')
    setLanguage('urd')
    expect(t('SR')).toBe('SR')
    setLanguage('ara')
    expect([t('Please_Enter_below_field'), tText('constructor'), tText('Sold out.')]).toEqual([
      '',
      'constructor',
      'Sold out.',
    ])
  })

  it('picks the language of a record by its own scheme', () => {
    setLanguage('urd')
    const record = { truckSize: 'Dyna', truckSizeUrdu: 'ڈائنا', truckSizeeUrdu: 'ڈائنا پلان' }
    expect([orderText(record, 'truckSize'), planText(record, 'truckSize')]).toEqual(['ڈائنا', 'ڈائنا پلان'])
    setLanguage('ara')
    expect([orderText(record, 'truckSize'), planText(record, 'truckSize')]).toEqual(['Dyna', 'Dyna'])
    expect([truckName({ name: 'Dyna' }), localized({ eng: 'Taif', ar: '' })]).toEqual(['Dyna', 'Taif'])
    setLanguage('en')
    expect(localized({ eng: '', ar: 'الطائف' })).toBe('الطائف')
  })

  it('writes the hour for the customer in his language, for a service in English', () => {
    const noon = new Date(2027, 0, 6, 12, 5)
    setLanguage('ara')
    expect([timeText(noon), serviceTime(noon), timeOfService('8:30 AM')]).toEqual([
      keptTogether('12:05 م'),
      '12:05 PM',
      '8:30 ص',
    ])
    setLanguage('en')
    expect(timeText(noon)).toBe('12:05 PM')
  })
})

it('groups orders by the day of the device, newest first', () => {
  const dates = ['2027-05-02T07:00:00.000Z', '2027-05-01T06:00:00.000Z', '2027-05-01T22:00:00.000Z']
  const sections = groupByDay(
    dates.map((date) => ({ date })),
    (order) => order.date,
  )
  expect(sections.map(({ title, data }) => [title, data.map((order) => order.date)])).toEqual([
    ['2027/05/02', [dates[0], dates[2]]],
    ['2027/05/01', [dates[1]]],
  ])
})

it('an order completed with others stands among them by the day on which it was placed', () => {
  const orders = [
    { id: 1, date: '2026-11-02', completed: '2026-11-20T09:00:00Z' },
    { id: 2, date: '2026-11-19', completed: '2026-11-20T08:00:00Z' },
  ]
  const [day] = groupByDay(
    orders,
    ({ completed }) => completed,
    ({ date }) => date,
  )
  expect(day?.data.map(({ id }) => id)).toEqual([2, 1])
})

describe('the store', () => {
  it('merges the profile, keeps the order of visited tabs and forgets all at the end of a session', () => {
    const store = actions.createStore()
    const initial = store.getState()
    store.dispatch(actions.profileAction({ userID: '7', userName: 'Huda' }))
    store.dispatch(actions.profileAction({ userName: 'Nora', status: 'active' }))
    expect(store.getState().profile).toEqual({ userID: '7', userName: 'Nora', status: 'active' })
    for (const tab of [0, 1, 3, 1]) store.dispatch(actions.currentTabAction(tab))
    expect(store.getState().currentTabIndexReducer.indexContainer).toEqual([0, 1])
    store.dispatch(actions.requestedOrdersAction([]))
    store.dispatch(actions.balanceAction(12))
    expect(store.getState().orders).toEqual({ ...initial.orders, requestedOrders: [] })
    store.dispatch(actions.logoutAction())
    expect(store.getState()).toEqual(initial)
  })
})

describe('service calls', () => {
  const answer = (body: string) => {
    const fetch = vi.fn(async (..._request: [string, RequestInit]) => new Response(body, { status: 500 }))
    vi.stubGlobal('fetch', fetch)
    return fetch
  }

  it('encodes every value of the address', () => {
    const pairs: [string, unknown][] = [
      ['name', "A & B (ك)'"],
      ['count', 0],
      ['none', undefined],
    ]
    expect(buildUrl('https://host', '/api/v1//x', pairs)).toBe(
      'https://host/api/v1//x?name=A%20%26%20B%20%28%D9%83%29%27&count=0',
    )
  })

  it('judges a reply by its body, and fails on a page that is no JSON', async () => {
    const call = get<{ userID: string }, number>('BASE_API_URL', '/x')
    const fetch = answer('{"error":"Busy"}')
    expect(await call({ userID: '1' })).toEqual({ error: 'Busy' })
    expect(fetch.mock.calls[0]?.[1]).toMatchObject({ method: 'GET', headers: undefined, body: undefined })
    answer('<html>')
    await expect(call({ userID: '1' })).rejects.toThrow()
  })

  it('tells nobody an answer for a customer who has left', async () => {
    const call = get<undefined, string>('BASE_API_URL', '/x')
    answer('{"success":"his cards"}')
    const told = vi.fn()
    void call().then(told, told)
    answer('<html>')
    void call().then(told, told)
    dropAnswers()
    answer('{"success":"her cards"}')
    expect(await call()).toEqual({ success: 'her cards' })
    expect(told).not.toHaveBeenCalled()
  })

  it('sends what belongs into the address there, and leaves the header of a form to the HTTP client', async () => {
    const fetch = answer('{"success":true}')
    await post<object, unknown>('BASE_API_URL', '/x', { query: ['userID'] })({
      userID: '1',
      day: null,
      gone: undefined,
    })
    expect(fetch.mock.calls[0]?.[0]).toMatch(/\/x\?userID=1$/)
    expect(fetch.mock.calls[0]?.[1].body).toBe('{"day":null}')
    await postForm<object, unknown>('BASE_API_URL', '/x')({ count: 2, point: { lat: 1 } })
    const { headers, body } = fetch.mock.calls[1]?.[1] ?? {}
    expect(headers).toEqual({ Accept: 'application/json' })
    expect([...(body as FormData)]).toEqual([
      ['count', '2'],
      ['point', '{"lat":1}'],
    ])
  })
})
