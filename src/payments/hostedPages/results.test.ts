import { expect, it } from 'vitest'
import { config } from '#/core/config'
import { canReport } from '#/payments/hostedPages/results'

it.each([
  ['https://payments.example/done', true],
  ['https://orders.example/api/v1/paid?order=1', true],
  ['https://pages.example/3/end', true],
  ['https://tovrak.example/paid', true],
  ['https://www.tovrak.example/paid', true],
  ['https://Pay.Tovrak.example', true],
  ['https://mytovrak.example/', false],
  ['http://pay.tovrak.example/', false],
  ['https://bank.example/@pay.tovrak.example', false],
  ['https://pay.tovrak.example@bank.example/', false],
  ['https://bank.example\\@pay.tovrak.example/', false],
  ['https://pay.tovrak.example.bank.example/', false],
  ['https://bank.example/orders.example/', false],
  ['https://orders.example.bank.example/', false],
  ['http://orders.example/', false],
  ['about:blank', false],
  ['null', false],
])('a message from %s counts as a result: %s', (address, counts) => {
  Object.assign(config, {
    BASE_API_PAYMENT: 'https://payments.example',
    BASE_API_ORDERS: 'https://Orders.example:443/v2',
    WEB_SITE: 'https://www.tovrak.example',
  })
  expect(canReport(address, 'https://pages.example/1')).toBe(counts)
})
