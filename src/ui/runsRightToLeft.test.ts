import { expect, it } from 'vitest'
import { runsRightToLeft } from '#/ui/runsRightToLeft'

it.each([
  ['Call me at the gate (2).', false, false],
  ['اتصل بي عند البوابة (2).', true, true],
  ['الدفع عبر STC PAY', true, true],
  ['RRRD2929، 2929 طريق الملك فهد', true, true],
  ['RRRD2929، 2929 King Fahd Rd', true, false],
  ['Name : محمد', true, false],
  ['+966 51 234 5678', true, false],
])('%s', (text, onArabicPhone, onEnglishPhone) =>
  expect([runsRightToLeft(text, true), runsRightToLeft(text, false)]).toEqual([onArabicPhone, onEnglishPhone]),
)
