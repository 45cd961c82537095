// The truck in all pictures of the app, seen from the side and driving to the right.
// The ground is at y = 0, the back of the truck at x = 0.

export const colour = {
  green: '#0D9D57',
  deep: '#0A7A44',
  mint: '#BFE8D3',
  tint: '#E8F6EF',
  ink: '#23302A',
  steel: '#8A9A92',
  yellow: '#FFD15C',
  white: '#FFFFFF',
}

export const day = {
  body: colour.green,
  shade: colour.deep,
  stripe: 'rgba(255,255,255,.36)',
  cab: colour.ink,
  glass: colour.mint,
  tyre: colour.ink,
  hub: colour.white,
  frame: colour.ink,
  pale: colour.tint,
  mark: colour.green,
  lamp: colour.yellow,
}

// For dark and coloured backgrounds.
export const light = {
  body: colour.white,
  shade: '#DCEFE5',
  stripe: '#BFE8D3',
  cab: '#D3F0E1',
  glass: '#6DBB94',
  tyre: '#D3F0E1',
  hub: colour.white,
  frame: '#D3F0E1',
  pale: colour.white,
  mark: colour.green,
  lamp: colour.yellow,
}

const rect = (x, y, width, height, fill, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`
const path = (d, fill) => `<path d="${d}" fill="${fill}"/>`
const line = (d, stroke, width) => `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}"/>`
const each = (count, draw) => Array.from({ length: count }, (_, index) => draw(index)).join('')
const at = (x, y, drawing) => `<g transform="translate(${x} ${y})">${drawing}</g>`

export const wheel = (x, radius, paint) =>
  `<circle cx="${x}" cy="${-radius}" r="${radius}" fill="${paint.tyre}"/>` +
  `<circle cx="${x}" cy="${-radius}" r="${radius * 0.44}" fill="${paint.hub}"/>`

// Cabs stand on the frame: their lower edge is y = 0.
const cabs = {
  pickup: {
    width: 47,
    wheel: 34,
    draw: (paint) =>
      path('M0 0V-22q0-2 2-2H14q2.5 0 4 2L26-12.5 42-10.5q5 .8 5 5V0Z', paint.cab) +
      path('M4.5-20H13q1.6 0 2.6 1.4L20.5-12H4.5Z', paint.glass) +
      rect(44, -8, 3, 3.2, paint.lamp, 0.8),
  },
  light: {
    width: 36,
    wheel: 18,
    draw: (paint) =>
      path('M0 0V-24H18.5q2.6 0 4.4 1.8L36-9.5V0Z', paint.cab) +
      path('M6-19.7H17.5q1.8 0 3 1.3L28.3-9H6Z', paint.glass) +
      rect(33, -6.4, 3, 3.4, paint.lamp, 0.8),
  },
  heavy: {
    width: 34,
    wheel: 20,
    draw: (paint) =>
      path('M1-36C4-41 8-43 13-43h4q3 0 4.5 3.5L23-36Z', paint.body) +
      path('M0 0V-34q0-3 3-3H22q3.8 0 5.2 3.4L34-17V0Z', paint.cab) +
      path('M9-31.5H20.5q2.2 0 3 2L28-17.5H9Z', paint.glass) +
      rect(31, -8, 3, 3.6, paint.lamp, 0.8),
  },
}

const posts = (width, height, gap, stroke) => {
  const count = Math.round(width / gap)
  return each(count - 1, (index) => line(`M${((index + 1) * width) / count} 0V${-height}`, stroke, 1.4))
}

const snowflake = (x, y, size, stroke) =>
  each(
    3,
    (index) =>
      `<path transform="translate(${x} ${y}) rotate(${index * 60})" d="M0-${size}V${size}M-${size * 0.34}-${size * 0.86}L0-${size * 0.5} ${size * 0.34}-${size * 0.86}M-${size * 0.34} ${size * 0.86}L0 ${size * 0.5} ${size * 0.34} ${size * 0.86}" fill="none" stroke="${stroke}" stroke-width="1.5" stroke-linecap="round"/>`,
  )

const box = (width, height, fill) => path(`M0 0V${-height + 2}q0-2 2-2H${width - 2}q2 0 2 2V0Z`, fill)

// Bodies stand on the frame too, `width` long and at most `height` high.
const bodies = {
  regular: (width, height, paint) =>
    box(width, height, paint.body) + rect(6, -height + 6, width - 12, 4.5, paint.stripe),
  closed: (width, height, paint) =>
    box(width, height, paint.body) +
    posts(width, height, 9, paint.shade) +
    rect(0, -height, width, 3, paint.shade, 1.5) +
    rect(0, -3, width, 3, paint.shade),
  open: (width, height, paint) =>
    rect(0, -height * 0.36, width, height * 0.36, paint.body, 1) +
    posts(width, height * 0.36, 18, paint.shade) +
    rect(width - 3, -height * 0.62, 3, height * 0.62, paint.frame, 1),
  flatbed: (width, height, paint) =>
    rect(0, -6, width, 6, paint.body, 0.8) +
    rect(width - 3, -height * 0.6, 3, height * 0.6, paint.frame, 1) +
    each(Math.round(width / 16), (index) => rect(4 + index * 16, -4.2, 5, 1.8, paint.stripe, 0.6)),
  sides: (width, height, paint) => {
    const rails = 4
    const step = (height * 0.86) / rails
    const gaps = Math.round(width / 18)
    return (
      each(rails, (index) => rect(0, -step * (index + 1) + 1.6, width, step - 1.6, paint.body, 0.6)) +
      each(gaps + 1, (index) => rect((index * (width - 3)) / gaps, -height * 0.9, 3, height * 0.9, paint.shade, 0.6))
    )
  },
  curtain: (width, height, paint) =>
    box(width, height, paint.body) +
    each(Math.round(width / 6), (index) => {
      const fold = width / Math.round(width / 6)
      return rect(index * fold, -height + 5, fold / 2, height - 9, paint.stripe)
    }) +
    rect(0, -height, width, 5, paint.shade, 1.5) +
    each(Math.round(width / 12), (index) => rect(5 + index * 12, -6, 2, 6, paint.lamp, 0.6)),
  refrigerator: (width, height, paint) =>
    box(width, height, paint.pale) +
    line(`M.7 0V${-height + 2}q0-1.3 1.3-1.3H${width - 2}q1.3 0 1.3 1.3V0`, paint.mark, 1.4) +
    rect(0, -5, width, 5, paint.mark) +
    snowflake(width / 2, -height / 2 - 2.5, height * 0.25, paint.mark) +
    rect(width - 1, -height + 2, 6, 10, paint.steel ?? colour.steel, 1.5),
  crane: (width, height, paint) =>
    rect(0, -5, width - 11, 5, paint.body, 0.8) +
    rect(width - 8, -12, 8, 12, paint.frame, 1) +
    line(
      `M${width - 4}-10V${-height + 1}L${width * 0.42} ${-height - 7}L${width * 0.2} ${-height + 8}`,
      paint.lamp,
      4,
    ) +
    `<circle cx="${width - 4}" cy="${-height + 1}" r="2.8" fill="${paint.frame}"/>` +
    `<circle cx="${width * 0.42}" cy="${-height - 7}" r="2.8" fill="${paint.frame}"/>` +
    line(`M${width * 0.2} ${-height + 8}V-19`, paint.frame, 1.2) +
    rect(width * 0.2 - 10, -18, 20, 13, paint.shade, 1),
  tanker: (width, height, paint) => {
    const top = height * 0.86
    return (
      rect(0, -top, width, top - 1, paint.body, top * 0.42) +
      rect(8, -top + 6, width - 16, 4, paint.stripe, 2) +
      each(2, (index) => rect((width * (index + 1)) / 3 - 1, -top, 2, top - 1, paint.shade)) +
      rect(width / 2 - 6, -top - 3, 12, 4, paint.frame, 1.5) +
      rect(6, -3, width - 12, 3, paint.frame)
    )
  },
  container: (width, height, paint) =>
    rect(0, -height, width, height - 1, paint.body, 0.8) +
    posts(width, height - 5, 5, paint.shade) +
    rect(0, -height, width, 3, paint.shade) +
    rect(0, -4, width, 3, paint.shade) +
    each(2, (index) => rect(index * (width - 4), -height, 4, height - 1, paint.shade, 0.6)),
}

const sizes = {
  pickup: { cab: 'pickup', body: 44, height: 22, radius: 8, axles: [18], gap: 1 },
  dyna: { cab: 'light', body: 72, height: 33, radius: 9, axles: [21], gap: 3 },
  dynaJumbo: { cab: 'light', body: 90, height: 36, radius: 9, axles: [22], gap: 3 },
  lorry: { cab: 'heavy', body: 92, height: 42, radius: 9.5, axles: [20, 41], gap: 3 },
  trailer: { cab: 'heavy', body: 132, height: 44, radius: 9, axles: [14, 34, 54, 124], gap: 5 },
}

const pickupBed = (width, paint) => rect(0, -12, width, 12, paint.body, 1.5) + rect(4, -9, width - 8, 2.2, paint.stripe)

// A low trailer that carries an excavator.
const lowbed = (paint) => {
  const floor = -9
  const deck = path('M0-12H38L44-6H92L100-22H137V-15H105L97 0H40L34-5H0Z', paint.body)
  const digger =
    rect(50, -13, 34, 6, colour.ink, 3) +
    rect(54, -27, 24, 13, colour.yellow, 2) +
    rect(66, -38, 12, 13, colour.yellow, 2) +
    rect(69, -35, 7, 7, colour.mint, 1) +
    line('M56-24 44-42 32-27', colour.yellow, 4) +
    path('M27-28H37L35-18H30Z', colour.ink)
  return at(0, floor + 4, deck) + at(0, floor + 4, digger)
}

export function truck({ size = 'dyna', type = 'regular', paint = day } = {}) {
  if (size === 'lowbed') {
    const cab = cabs.heavy
    const wheels = [10, 28, 118, 138 + cab.wheel]
    return {
      width: 138 + cab.width,
      height: 56,
      wheels: wheels.map((x) => [x, -9]),
      svg:
        lowbed(paint) +
        rect(106, -16, 34, 4.5, paint.frame) +
        at(138, -12, cab.draw(paint)) +
        wheels.map((x) => wheel(x, 9, paint)).join(''),
    }
  }
  const { cab: cabName, body, height, radius, axles, gap } = sizes[size]
  const cab = cabs[cabName]
  const deck = -radius - 3
  const front = body + gap
  const load = size === 'pickup' && type === 'regular' ? pickupBed(body, paint) : bodies[type](body, height, paint)
  const wheels = [...axles, front + cab.wheel]
  return {
    width: front + cab.width,
    height: height + radius + 3 + (type === 'crane' ? 11 : type === 'tanker' ? 3 : 0),
    wheels: wheels.map((x) => [x, -radius]),
    svg:
      rect(4, deck - 0.5, front, 3.5, paint.frame) +
      at(front, deck, cab.draw(paint)) +
      at(0, deck, load) +
      wheels.map((x) => wheel(x, radius, paint)).join(''),
  }
}

// Fits a truck into a box, its wheels on the lower edge.
export function placeTruck(options, { x = 0, y = 0, width, height = Infinity, align = 0.5 }) {
  const drawing = truck(options)
  const scale = Math.min(width / drawing.width, height / drawing.height)
  const ground = height === Infinity ? y : y + height
  return `<g transform="translate(${x + (width - drawing.width * scale) * align} ${ground}) scale(${scale})">${drawing.svg}</g>`
}
