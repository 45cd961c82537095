import { colour } from './truck.mjs'

export const rect = (x, y, width, height, fill, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`
export const disc = (x, y, radius, fill, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${more}/>`
export const path = (d, fill) => `<path d="${d}" fill="${fill}"/>`
export const line = (d, stroke, width, more = '') =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`
export const place = (x, y, scale, drawing) => `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`

export const hills = (width, ground, fill) =>
  path(
    `M0 ${ground}V${ground - 16}Q${width * 0.18} ${ground - 40} ${width * 0.4} ${ground - 18}T${width * 0.78} ${ground - 22}T${width} ${ground - 14}V${ground}Z`,
    fill,
  )
export const palm = (x, y, scale) =>
  place(
    x,
    y,
    scale,
    line('M0 0Q3-14 1-28', '#8A6B45', 3) +
      [
        'M1-28Q-8-36-17-27',
        'M1-28Q-5-40-15-39',
        'M1-28Q3-40 12-41',
        'M1-28Q10-37 19-28',
        'M1-28Q-7-28-11-18',
        'M1-28Q10-28 13-18',
      ]
        .map((d) => line(d, colour.green, 3.6))
        .join(''),
  )
export const carton = (x, y, size) =>
  rect(x, y - size, size, size, '#E9B872', size * 0.06) +
  rect(x + size * 0.4, y - size, size * 0.2, size * 0.42, '#F7DDB0') +
  rect(x, y - size, size, size * 0.08, '#D79E52', size * 0.04)
export const pin = (x, y, scale, fill = colour.green) =>
  place(
    x,
    y,
    scale,
    path('M0 0C-3-6-10-11-10-19a10 10 0 0 1 20 0C10-11 3-6 0 0Z', fill) + disc(0, -19, 4, colour.white),
  )

// Head and shoulders; the loading crew wears yellow helmets.
export const skin = '#D9A477'
export const person = (x, y, scale, { shirt = colour.green, helmet = false, hair = colour.ink } = {}) =>
  place(
    x,
    y,
    scale,
    path('M-12 0V-5q0-7 7-7H5q7 0 7 7V0Z', shirt) +
      rect(-3, -15, 6, 6, skin, 2) +
      disc(0, -20, 6.4, skin) +
      (helmet
        ? path('M-7-20.5a7 7 0 0 1 14 0Z', colour.yellow) + rect(-8.6, -21.6, 17.2, 2.2, colour.yellow, 1.1)
        : path('M-6.7-20a6.7 6.7 0 0 1 13.4 0q-3-3.5-6-3.5t-7.4 3.5Z', hair)),
  )

export const tower = (x, y, width, height, fill, pane) => {
  const columns = Math.floor((width - 6) / 9)
  const rows = Math.floor((height - 14) / 11)
  const panes = Array.from({ length: columns * rows }, (_, index) =>
    rect(
      x + (width - columns * 9 + 3) / 2 + (index % columns) * 9,
      y - height + 8 + Math.floor(index / columns) * 11,
      6,
      6,
      pane,
      1,
    ),
  )
  return rect(x, y - height, width, height, fill, 2) + panes.join('')
}

export const text = (words, x, y, size, fill, { family = 'Roboto', anchor = 'middle', spacing = 0 } = {}) =>
  `<text x="${x}" y="${y}" font-family="${family}" font-size="${size}" fill="${fill}" text-anchor="${anchor}" letter-spacing="${spacing}">${words}</text>`
