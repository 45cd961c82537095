/** Finds cities, places and streets by typed text, in any of the three languages. */

import { type Address, inCity } from './address'
import { cities, type Language, type Names, type Point, places } from './places'
import { districtAt, namedAvenues } from './streets'

/** A search result. Its place id is made from `key`. */
export type Found = Point & { key: string; address: Address; isCountry?: boolean }

export type Entry = Found & {
  names: Names
  words: Record<Language, string[]>
  /** All spellings of the words of the name, which the search compares with the beginnings that people type. */
  beginnings: Record<Language, string[]>
  cityWords: Record<Language, string[]>
  around: Record<Language, string[]>
  weight: number
}

/** Words that the search ignores, because people often leave them out. */
const fillers = new Set(['al', 'ar', 'as', 'at', 'an', 'ad', 'az', 'ash', 'ath', 'adh', 'el', 'district', 'حي'])

const sameWord: Record<string, string> = {
  road: 'st',
  rd: 'st',
  street: 'st',
  شارع: 'st',
  طريق: 'st',
  روڈ: 'st',
  mecca: 'makkah',
  medina: 'madinah',
  jiddah: 'jeddah',
  jizan: 'jazan',
  hufuf: 'hofuf',
  ksa: 'saudi',
}

/** The words of a text in small letters, without accents, and with one form for each Arabic letter. */
const writtenWordsOf = (text: string): string[] =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f\u064b-\u065f\u0670\u0640'’`]/g, '')
    .replace(/[أإآٱ]/g, 'ا')
    .replace(/[ىیئ]/g, 'ي')
    .replace(/ک/g, 'ك')
    .replace(/[ةہۃھ]/g, 'ه')
    .split(/[^\p{L}\p{N}]+/u)
    .filter((word) => word)

/** The words of a text without articles and other ignored words, and with one spelling for words that have several. */
const wordsOf = (text: string): string[] =>
  writtenWordsOf(text)
    .map((word) => sameWord[word] ?? word.replace(/^ال(?=..)/, ''))
    .filter((word) => !fillers.has(word))

/** All spellings of the words of a text. So "الملز" is found by its article, and "King Fahd Rd" by "king fahd ro". */
function beginningsOf(text: string): string[] {
  const words = wordsOf(text)
  const others = Object.keys(sameWord).filter((word) => words.includes(sameWord[word]))
  return [...new Set([...words, ...writtenWordsOf(text), ...others])]
}

const inAll = (write: (language: Language) => string, split = wordsOf): Record<Language, string[]> => ({
  en: split(write('en')),
  ar: split(write('ar')),
  ur: split(write('ur')),
})

/** `kind` holds words by which a place is found too. */
type Subject = Found & { names: Names; weight: number; kind?: string }

const subjects: Subject[] = [
  ...cities.map((city): Subject => {
    const { id, names, lat, lng, radius } = city
    return { names, lat, lng, key: `city:${id}`, address: inCity(city), weight: 6 + radius / 12 }
  }),
  ...places.map(({ id, kind, names, lat, lng, city }): Subject => {
    const { names: district, postalCode } = districtAt(city, { lat, lng })
    const place = { names, lat, lng, key: `place:${id}` }
    const address = { district, postalCode, ...inCity(city) }
    if (kind === 'district') return { ...place, kind: 'district حي', address, weight: 2 + city.radius / 12 }
    return { ...place, address: { place: names, ...address }, weight: 3 + city.radius / 12 }
  }),
  ...namedAvenues.map(({ names, city, lat, lng }, index): Subject => {
    const { names: district, postalCode } = districtAt(city, { lat, lng })
    const address = { street: names, district, postalCode, ...inCity(city) }
    return { names, lat, lng, key: `avenue:${index}`, address, weight: 1 }
  }),
]

export const entries: Entry[] = subjects.map(({ kind = '', ...subject }) => {
  const { district, city, region, country } = subject.address
  return {
    ...subject,
    words: inAll((language) => subject.names[language]),
    beginnings: inAll((language) => `${subject.names[language]} ${kind}`, beginningsOf),
    cityWords: inAll((language) => city?.[language] ?? ''),
    around: inAll(
      (language) => [district, city, region, country.names].map((level) => level?.[language] ?? '').join(' '),
      beginningsOf,
    ),
  }
})

const languages: Language[] = ['en', 'ar', 'ur']

/**
 * The entry for a whole address: all words of its name are in the text, and most words of its city and district. Of
 * several with the same name, the answer in English is the one furthest east, in other languages the one furthest west:
 * the language that is asked for changes which place comes first, as with the public services.
 */
export function findAddress(text: string, asked: Language): Entry | undefined {
  const words = new Set(wordsOf(text))
  let best: Entry | undefined
  let most = 0
  for (const candidate of entries) {
    const side = (asked === 'en' ? candidate.lng : -candidate.lng) / 100
    for (const language of languages) {
      const own = candidate.words[language]
      if (own.length === 0 || !own.every((word) => words.has(word))) continue
      const known = (list: string[]) => list.filter((word) => words.has(word)).length
      const score =
        own.length * 10 +
        known(candidate.cityWords[language]) * 5 +
        known(candidate.around[language]) +
        candidate.weight / 10 +
        side
      if (score > most) {
        most = score
        best = candidate
      }
    }
  }
  return best
}

/** Entries whose name, or name and surroundings, contain words that begin with the typed ones. The best come first. */
export function search(text: string): Entry[] {
  const words = wordsOf(text)
  const typed = words.length > 0 ? words : writtenWordsOf(text)
  if (typed.length === 0) return []
  const scored: { entry: Entry; score: number }[] = []
  for (const candidate of entries) {
    let best = 0
    for (const language of languages) {
      const own = candidate.words[language]
      const around = candidate.around[language]
      const begins = (words: string[]) => (word: string) => words.some((known) => known.startsWith(word))
      const named = typed.filter(begins(candidate.beginnings[language]))
      if (named.length === 0 || !typed.every((word) => named.includes(word) || begins(around)(word))) continue
      const inOrder = own.join(' ').startsWith(typed.join(' '))
      const inCityNamed = typed.filter(begins(candidate.cityWords[language])).length
      const order = inOrder ? 20 : own[0].startsWith(typed[0]) ? 8 : 0
      best = Math.max(best, named.length * 10 + inCityNamed * 2 + order + candidate.weight - own.length / 4)
    }
    if (best > 0) scored.push({ entry: candidate, score: best })
  }
  return scored.sort((a, b) => b.score - a.score).map(({ entry }) => entry)
}
