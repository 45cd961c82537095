import { expect, it } from 'vitest'
import {
  amountBesideWallet,
  chooseMode,
  nothingChosen,
  paymentModeList,
  problemOf,
  settleChoice,
  switchWallet,
} from '#/payments/rules'

const short = { total: 200, balance: 50 }
const full = { total: 200, balance: 200 }
const empty = { total: 200, balance: 0 }

it.each([
  ['a card beside a short wallet', chooseMode('4242', short), ['4242', 'wallet']],
  ['the same without the wallet', switchWallet(chooseMode('4242', short), short), ['4242']],
  ['a card instead of a wallet that covers all', chooseMode('4242', full), ['4242']],
  ['the wallet instead of a card', switchWallet(chooseMode('4242', full), full), ['wallet']],
  ['a short wallet alone', switchWallet(nothingChosen, short), ['wallet']],
  ['an empty wallet', switchWallet(chooseMode('stcpay', empty), empty), ['stcpay']],
  [
    'pay at delivery, which takes no wallet',
    switchWallet(chooseMode('PayAfterDelivery', short), short),
    ['PayAfterDelivery'],
  ],
  ['a card alone, once the wallet covers all', settleChoice(chooseMode('4242', short), full), ['4242']],
  ['a card alone, once the wallet is empty', settleChoice(chooseMode('4242', short), empty), ['4242']],
  ['the wallet alone, once it covers all', settleChoice(switchWallet(nothingChosen, short), full), ['wallet']],
  ['the wallet after credit, when it covers all', switchWallet(chooseMode('credit', full), full), ['wallet']],
])('pays by %s', (_, choice, modes) => expect(paymentModeList(choice)).toEqual(modes))

it('says what is missing', () => {
  const card = chooseMode('4242', short)
  expect(problemOf(nothingChosen, 3)).toBe('nothing chosen')
  expect(problemOf({ ...card, cvv: '12' }, 3)).toBe('code missing')
  expect(problemOf({ ...card, cvv: '12' }, 1)).toBeUndefined()
  expect(problemOf(switchWallet(nothingChosen, short), 3)).toBeUndefined()
})

it('forgets the code of a card that gives way to the wallet', () => {
  expect(switchWallet({ ...chooseMode('4242', full), cvv: '123' }, full).cvv).toBeNull()
  expect(switchWallet({ ...chooseMode('4242', short), cvv: '123' }, short).cvv).toBe('123')
})

it('leaves an exact rest', () => {
  const bill = { total: 115.35, balance: 40.2 }
  expect(amountBesideWallet(chooseMode('applepay', bill), bill)).toBe(75.15)
})
