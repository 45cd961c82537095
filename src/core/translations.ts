import ara from '#/core/translations/ara.json' with { type: 'json' }
import en from '#/core/translations/en.json' with { type: 'json' }
import urd from '#/core/translations/urd.json' with { type: 'json' }

/**
 * All visible texts. The language is fixed while the process lives: every change restarts the app,
 * so `t` is a plain function and no screen redraws for it.
 */

export type Language = 'ara' | 'en' | 'urd'
/** Keys that only some tables hold fall back to English, then to the key itself. */
export type TextKey = keyof typeof en | keyof typeof ara | keyof typeof urd

/** Functions, so that a table is read in only where it is spoken. */
const tables: Record<Language, () => Record<string, string>> = { en: () => en, ara: () => ara, urd: () => urd }

let current: Language = 'en'

export const language = () => current
/** A code that names no table speaks English. */
export const setLanguage = (code: Language) => {
  current = Object.hasOwn(tables, code) ? code : 'en'
}
export const readsRightToLeft = (code: Language) => code !== 'en'

export const t = (key: TextKey): string => tText(key)

/** The same look-up for texts that come from a service or a route: what no table holds shows as it came. */
export const tText = (text: string): string => own(tables[current](), text) ?? own(tables.en(), text) ?? text

const own = (table: Record<string, string>, key: string) => (Object.hasOwn(table, key) ? table[key] : undefined)
