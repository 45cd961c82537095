import { expect, it } from 'vitest'
import { resultsOf } from '#/payments/hostedPages/resultLinks'

it.each([
  ['tovrak://addAmnt/success', ['addAmnt paid']],
  ['tovrak://addAmnt/error/Card%20refused', ['addAmnt failed: Card%20refused']],
  ['https://tovrak.example/payUsedCredit', ['payUsedCredit failed: undefined']],
  ['tovrak://placeOrder/success/10481', ['placeOrder paid 10481']],
  ['tovrak://addAmnt/placeOrder/success', ['addAmnt paid', 'placeOrder paid success']],
  ['tovrak://addAmntLater/success', []],
])('reads the results in %s', (link, results) => {
  const read = resultsOf(link).map(({ kind, isSuccess, error, last }) => {
    if (!isSuccess) return `${kind} failed: ${error}`
    return kind === 'placeOrder' ? `${kind} paid ${last}` : `${kind} paid`
  })
  expect(read).toEqual(results)
})
