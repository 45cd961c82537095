import { expect, it } from 'vitest'
import { acceptText, digitsPattern, emailTypingPattern } from '#/core/typing'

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
