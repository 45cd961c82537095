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
  ['a card and the wallet, which holds too little', chooseMode('4242', short), ['4242', 'wallet']],
  ['a card alone, after the wallet was switched off', switchWallet(chooseMode('4242', short), short), ['4242']],
  ['a card alone, although the wallet covers the price', chooseMode('4242', full), ['4242']],
  ['the wallet alone, switched on after a card was chosen', switchWallet(chooseMode('4242', full), full), ['wallet']],
  ['the wallet alone, although it holds too little', switchWallet(nothingChosen, short), ['wallet']],
  ['STC Pay alone, since an empty wallet stays off', switchWallet(chooseMode('stcpay', empty), empty), ['stcpay']],
  [
    'payment at delivery, which cannot be combined with the wallet',
    switchWallet(chooseMode('PayAfterDelivery', short), short),
    ['PayAfterDelivery'],
  ],
  ['a card alone, once the wallet covers the price', settleChoice(chooseMode('4242', short), full), ['4242']],
  ['a card alone, once the wallet is empty', settleChoice(chooseMode('4242', short), empty), ['4242']],
  ['the wallet alone, once it covers the price', settleChoice(switchWallet(nothingChosen, short), full), ['wallet']],
  ['the wallet instead of credit, if it covers the price', switchWallet(chooseMode('credit', full), full), ['wallet']],
])('pays by %s', (_, choice, modes) => expect(paymentModeList(choice)).toEqual(modes))

it('names what the customer still has to enter', () => {
  const card = chooseMode('4242', short)
  expect(problemOf(nothingChosen, 3)).toBe('nothing chosen')
  expect(problemOf({ ...card, cvv: '12' }, 3)).toBe('code missing')
  expect(problemOf({ ...card, cvv: '12' }, 1)).toBeUndefined()
  expect(problemOf(switchWallet(nothingChosen, short), 3)).toBeUndefined()
})

it('clears the security code when the wallet replaces the card', () => {
  expect(switchWallet({ ...chooseMode('4242', full), cvv: '123' }, full).cvv).toBeNull()
  expect(switchWallet({ ...chooseMode('4242', short), cvv: '123' }, short).cvv).toBe('123')
})

it('computes the amount beside the wallet exactly', () => {
  const bill = { total: 115.35, balance: 40.2 }
  expect(amountBesideWallet(chooseMode('applepay', bill), bill)).toBe(75.15)
})
