// The truck in all pictures of the app, seen from the side and driving to the right.
// The ground is at y = 0, the back of the truck at x = 0.

export const colour = {
  green: '#0D9D57',
  deep: '#0A7A44',
  mint: '#BFE8D3',
  tint: '#E8F6EF',
  ink: '#23302A',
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
}

const sizes = {
  pickup: { cab: 'pickup', body: 44, height: 22, radius: 8, axles: [18], gap: 1 },
  dyna: { cab: 'light', body: 72, height: 33, radius: 9, axles: [21], gap: 3 },
  lorry: { cab: 'heavy', body: 92, height: 42, radius: 9.5, axles: [20, 41], gap: 3 },
  trailer: { cab: 'heavy', body: 132, height: 44, radius: 9, axles: [14, 34, 54, 124], gap: 5 },
}

const pickupBed = (width, paint) => rect(0, -12, width, 12, paint.body, 1.5) + rect(4, -9, width - 8, 2.2, paint.stripe)

export function truck({ size = 'dyna', type = 'regular', paint = day } = {}) {
  const { cab: cabName, body, height, radius, axles, gap } = sizes[size]
  const cab = cabs[cabName]
  const deck = -radius - 3
  const front = body + gap
  const load = size === 'pickup' && type === 'regular' ? pickupBed(body, paint) : bodies[type](body, height, paint)
  const wheels = [...axles, front + cab.wheel]
  return {
    width: front + cab.width,
    height: height + radius + 3,
    wheels: wheels.map((x) => [x, -radius]),
    svg:
      rect(4, deck - 0.5, front, 3.5, paint.frame) +
      at(front, deck, cab.draw(paint)) +
      at(0, deck, load) +
      wheels.map((x) => wheel(x, radius, paint)).join(''),
  }
}

// Fits a truck into a box, its wheels on the lower edge.
export function placeTruck(options, { x = 0, y = 0, width, height = Infinity }) {
  const drawing = truck(options)
  const scale = Math.min(width / drawing.width, height / drawing.height)
  const ground = height === Infinity ? y : y + height
  return `<g transform="translate(${x + (width - drawing.width * scale) / 2} ${ground}) scale(${scale})">${drawing.svg}</g>`
}
