import { expect, it } from 'vitest'
import { acceptText, digitsPattern, emailTypingPattern, withoutExtras } from '#/core/typing'

it.each([
  ['٠٥١٢', digitsPattern, '0512'],
  ['۰۵۱۲', digitsPattern, '0512'],
  ['05 12', digitsPattern, 'before'],
  ['+966', digitsPattern, 'before'],
  ['sara@', emailTypingPattern, 'sara@'],
  ['sara@a@b', emailTypingPattern, 'before'],
  ['@sara', emailTypingPattern, 'before'],
  ['sara ', emailTypingPattern, 'before'],
  ['any ٣ text', undefined, 'any ٣ text'],
  ['', digitsPattern, null],
])('takes "%s" under %s as %s', (text, pattern, taken) => expect(acceptText('before', text, pattern)).toBe(taken))

it.each([
  ['phone', '+966 50 123 4567', '0501234567'],
  ['phone', '\u202a00966(50)123-4567\u202c', '0501234567'],
  ['phone', '+966', '0'],
  ['phone', '50a', '50a'],
  ['phone', '12/2027', '12/2027'],
  ['email', 'sara@example.sa ', 'sara@example.sa'],
  ['text', 'Gate 3 ', 'Gate 3 '],
])('takes only what a field for a %s needs of "%s"', (kind, text, taken) =>
  expect(withoutExtras(kind, text)).toBe(taken),
)
