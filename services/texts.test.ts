import { expect, test } from 'vitest'
import { translate } from './texts'

test('a translated text keeps the numbers of the English one', () => {
  expect(translate('4821 is your STC Pay code for a payment of SAR 120.50 to Tovrak.', 'ara')).toBe(
    '4821 هو رمز STC Pay لدفع مبلغ 120.50 ريال إلى توفراك.',
  )
})
