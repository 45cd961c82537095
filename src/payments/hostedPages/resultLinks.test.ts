import { expect, it } from 'vitest'
import { resultsOf } from '#/payments/hostedPages/resultLinks'

it.each([
  ['tovrak://addAmnt/success', ['addAmnt paid']],
  ['tovrak://addAmnt/error/Card%20refused', ['addAmnt failed: Card%20refused']],
  ['https://tovrak.example/payUsedCredit', ['payUsedCredit failed: undefined']],
  ['tovrak://placeOrder/success/10481', ['placeOrder paid 10481']],
  ['tovrak://addAmnt/placeOrder/success', ['addAmnt paid', 'placeOrder paid success']],
  ['tovrak://addAmntLater/success', []],
])('reads %s', (link, results) => {
  const told = resultsOf(link).map(({ of, isSuccess, error, last }) => {
    if (!isSuccess) return `${of} failed: ${error}`
    return of === 'placeOrder' ? `${of} paid ${last}` : `${of} paid`
  })
  expect(told).toEqual(results)
})
