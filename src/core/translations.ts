import ara from '#/core/translations/ara.json' with { type: 'json' }
import en from '#/core/translations/en.json' with { type: 'json' }
import urd from '#/core/translations/urd.json' with { type: 'json' }

/**
 * All visible texts. The language is fixed while the process lives: every change restarts the app,
 * so `t` is a plain function and no screen redraws for it.
 */

export type Language = 'ara' | 'en' | 'urd'
export type TextKey = keyof typeof en

/** Texts that Arabic and Urdu readers see in English: the buttons that open the app's page in a store. */
type EnglishOnly = 'please_rate_us_on_appstore' | 'please_rate_us_on_playstore'
/** The terms of the workers are longer in Arabic than in the other languages. */
type ArabicOnly = `Term_${8 | 9 | 10 | 11 | 12 | 13}`

/** A table that lacks none of the texts but the `Missing` ones. */
type Table<Missing> = Record<Exclude<TextKey | keyof typeof ara | keyof typeof urd, Missing>, string>

/** Functions: a table is loaded when its language is first used. */
const tables: Record<Language, () => Record<string, string>> = {
  en: () => en,
  ara: () => ara satisfies Table<EnglishOnly>,
  // Amounts are written with "SR" in Urdu too.
  urd: () => urd satisfies Table<EnglishOnly | ArabicOnly | 'SR'>,
}

let current: Language = 'en'

export const language = () => current
/** An unknown code falls back to English. */
export const setLanguage = (code: Language) => {
  current = Object.hasOwn(tables, code) ? code : 'en'
}
export const readsRightToLeft = (code: Language) => code !== 'en'

export const t = (key: TextKey): string => tText(key)

/** Like `t`, for texts from a service or a route. A text that is no key comes back unchanged. */
export const tText = (text: string): string => own(tables[current](), text) ?? own(tables.en(), text) ?? text

const own = (table: Record<string, string>, key: string) => (Object.hasOwn(table, key) ? table[key] : undefined)
