import { createRequire } from 'node:module'
import bidiFactory from 'bidi-js'
import type { Element } from './markup'

/** Breaks text into lines, in two fonts and both directions: Roboto has no Arabic letters. */

const bidi = bidiFactory()

const { resolve } = createRequire(import.meta.url)
const fonts = {
  latin: {
    regular: resolve('@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf'),
    medium: resolve('@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf'),
  },
  arabic: {
    regular: resolve('@expo-google-fonts/noto-sans-arabic/400Regular/NotoSansArabic_400Regular.ttf'),
    medium: resolve('@expo-google-fonts/noto-sans-arabic/500Medium/NotoSansArabic_500Medium.ttf'),
  },
}

/** A part of a line: letters of one element, in one font and one direction. */
type Run = { text: string; font: string; isBackwards: boolean; from: Element; width: number }
/** The runs are in their visible order, from left to right. */
export type Line = { runs: Run[]; width: number }

/** Returns the width of a text in a font, at the size of its element. */
export type Measure = (text: string, font: string) => number

export function linesOf(element: Element, width: number, measure: Measure): Line[] {
  const letters = lettersOf(element)
  const text = letters.map(({ letter }) => letter).join('')
  const order = bidi.getEmbeddingLevels(text, element.style.direction === 'rtl' ? 'rtl' : 'ltr')

  const lineOf = (start: number, end: number): Line => {
    const runs: Run[] = []
    let before = Number.NaN
    for (const index of bidi.getReorderedIndices(text, order, start, end - 1).slice(start, end)) {
      const { letter, font, from } = letters[index] as Letter
      const isBackwards = (order.levels[index] ?? 0) % 2 === 1
      const shown = isolate.test(letter) ? '' : (isBackwards && bidi.getMirroredCharacter(letter)) || letter
      const run = runs.at(-1)
      const isNext = run?.isBackwards === isBackwards && index === before + (isBackwards ? -1 : 1)
      if (isNext && run.font === font && run.from === from) {
        run.text = isBackwards ? shown + run.text : run.text + shown
      } else runs.push({ text: shown, font, isBackwards, from, width: 0 })
      before = index
    }
    for (const run of runs) {
      // The PDF library reverses every run with Arabic letters or digits, and no other. Digits run from left to right,
      // so they are reversed here before; so is other text that runs from right to left.
      if (run.isBackwards !== arabic.test(run.text)) run.text = [...run.text].reverse().join('')
      run.width = measure(run.text, run.font)
    }
    return { runs, width: runs.reduce((sum, run) => sum + run.width, 0) }
  }

  const words = [...text.matchAll(/\S+/g)].map(({ index, 0: word }) => index + word.length)
  const foot = words.at(-1) ?? 0
  const lines: Line[] = []
  let start = text.search(/\S|$/)
  while (start < foot) {
    const fits = (end: number) => lineOf(start, end).width <= width
    const furthest = (ends: Iterable<number>) => {
      let reached: number | undefined
      for (const end of ends) {
        if (end <= start) continue
        if (!fits(end)) break
        reached = end
      }
      return reached
    }
    // A word that is wider than the line is split.
    const end = fits(foot) ? foot : (furthest(words) ?? furthest(letters.keys()) ?? start + 1)
    lines.push(lineOf(start, end))
    start = end + text.slice(end).search(/\S|$/)
  }
  return lines
}

type Letter = { letter: string; font: string; from: Element }

const arabic = /\p{Script=Arabic}/u
/** Arabic letters, and signs such as the Arabic comma, which only the Arabic font has. */
const arabicSign = /\p{Script_Extensions=Arabic}/u
/** Invisible characters that mark a part of the text with its own direction. */
const isolate = /[\u2066-\u2069]/

/** The letters of an element, including those of links and other tags inside it. */
function lettersOf(element: Element): Letter[] {
  const { style, children } = element
  const weight = style['font-weight'] === '500' ? 'medium' : 'regular'
  let font = fonts.latin[weight]
  return children.flatMap((node) => {
    if (typeof node !== 'string') return lettersOf(node)
    // Removes emoji and other rare characters, which neither font has.
    const text = cased(node, style['text-transform']).replace(/[\u{10000}-\u{10FFFF}]/gu, '')
    return Array.from(text, (letter) => {
      // Spaces and punctuation take the font of the letters before them.
      if (arabicSign.test(letter)) font = fonts.arabic[weight]
      else if (/[\p{L}\p{N}]/u.test(letter)) font = fonts.latin[weight]
      return { letter, font, from: element }
    })
  })
}

function cased(text: string, way: string | undefined) {
  if (way === 'uppercase') return text.toUpperCase()
  if (way === 'capitalize') return text.replace(/(?<![\p{L}\p{M}\p{N}'’])\p{L}/gu, (letter) => letter.toUpperCase())
  return text
}
