import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { translate } from './texts'

/** Not translated: the app compares these with their English wording. The last one is for developers. */
const staysEnglish = [
  'Invalid UserID',
  'No wallet exists for this user.',
  'Please select another pickup time for selected truck type.',
  'There are no Orders on this UserID',
  'Nothing answers at 7.',
]

const said = [
  /new Refused\(\s*(['`])(.+?)\1/g,
  /\b(?:error|success|message|reason)(?: =|:) (['`])(.+?)\1/g,
  /beside\(\s*(['`])(.+?)\1/g,
  /sendText\(\s*\w+,\s*(['`])(.+?)\1/g,
]

test('every text for customers is translated into Arabic and Urdu', () => {
  const sources = readdirSync(import.meta.dirname, { recursive: true, encoding: 'utf8' })
    .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .map((name) => readFileSync(`${import.meta.dirname}/${name}`, 'utf8').replace(/\/\*\*.*?\*\//gs, ''))
  const texts = sources.flatMap((source) =>
    said.flatMap((pattern) => [...source.matchAll(pattern)].map(([, , text = '']) => text.replace(/\$\{.+?\}/g, '7'))),
  )
  expect(texts.length).toBeGreaterThan(20)
  const untranslated = texts.filter(
    (text) => !staysEnglish.includes(text) && (['ara', 'urd'] as const).some((to) => translate(text, to) === text),
  )
  expect(untranslated).toEqual([])
})

test('a translated text keeps the numbers of the English one', () => {
  expect(translate('4821 is your STC Pay code for a payment of SAR 120.50 to Tovrak.', 'ara')).toBe(
    '4821 هو رمز STC Pay لدفع مبلغ 120.50 ريال إلى توفراك.',
  )
})
