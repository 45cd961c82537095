import { colour } from './truck.mjs'
import { arabic, latin } from './words.mjs'

// The logo's symbol, 100 by 100: a "T" whose stem is a road that ends at a destination.
export const road = 'M22 31H78M50 31V43C50 60 69 57 69 75'
export const destination = { x: 69, y: 76, radius: 8.6 }

export const sign = (stroke = colour.white) =>
  `<path d="${road}" fill="none" stroke="${stroke}" stroke-width="12.5" stroke-linecap="round" stroke-linejoin="round"/>` +
  `<circle cx="${destination.x}" cy="${destination.y}" r="${destination.radius}" fill="${colour.yellow}"/>`

export const badge = `<rect width="100" height="100" rx="26" fill="${colour.green}"/>${sign()}`

const signSize = 140
const gap = 31
const baseline = 106

// The symbol with the name after it, in the reading direction of the name. Its height is 140.
function logo(word) {
  const signX = word === arabic ? word.width + gap : 0
  const wordX = word === arabic ? 0 : signSize + gap
  return {
    width: signSize + gap + word.width,
    height: signSize,
    svg:
      `<g transform="translate(${signX} 0) scale(${signSize / 100})">${badge}</g>` +
      `<path transform="translate(${wordX} ${word === arabic ? baseline - 8 : baseline})" d="${word.path}" fill="${colour.ink}"/>`,
  }
}

export const latinLogo = logo(latin)
export const arabicLogo = logo(arabic)
// For green backgrounds: without a badge behind the symbol, which is as tall as the name.
export const whiteLogo = {
  width: 102 + 26 + latin.width,
  height: 92,
  svg:
    `<g transform="translate(-24 -37) scale(1.5)">${sign()}</g>` +
    `<path transform="translate(128 82)" d="${latin.path}" fill="${colour.white}"/>`,
}
