import { carton, disc, line, path, place, rect } from './parts.mjs'
import { colour, placeTruck } from './truck.mjs'

const folder = 'services/media/catalogue'

// Every size with every body that is built on it; the plain name is the size itself.
const types = [
  'regular',
  'closed',
  'open',
  'sides',
  'refrigerator',
  'curtain',
  'flatbed',
  'crane',
  'tanker',
  'container',
]
const builds = {
  pickup: ['regular', 'closed', 'refrigerator'],
  dyna: types.slice(0, 8),
  dynaJumbo: types.slice(0, 8),
  lorry: types,
  trailer: types,
}
const width = { pickup: 124, dyna: 150, dynaJumbo: 156, lorry: 158, trailer: 160 }

const truckPicture = (name, options, length = 160) => ({
  file: `${folder}/truck-${name}.png`,
  width: 160,
  height: 72,
  svg: placeTruck(options, { x: (160 - length) / 2, width: length, height: 72 }),
})

export const trucks = [
  ...Object.entries(builds).flatMap(([size, bodies]) =>
    bodies.map((type) => truckPicture(type === 'regular' ? size : `${size}-${type}`, { size, type }, width[size])),
  ),
  truckPicture('lowbed', { size: 'lowbed' }),
]

const wood = '#E9B872'
const darkWood = '#C98F45'
const sand = '#F7DDB0'
const { green, deep, ink, mint, tint, steel, yellow, white } = colour

const times = (count, draw) => Array.from({ length: count }, (_, index) => draw(index)).join('')
const pallet = rect(6, 54, 52, 3, darkWood) + times(3, (index) => rect(8 + index * 21, 57, 6, 4, darkWood))
const crate =
  rect(7, 34, 50, 26, wood, 2) +
  times(2, (index) => rect(7, 42 + index * 9, 50, 1.6, darkWood)) +
  rect(11, 34, 4, 26, darkWood) +
  rect(49, 34, 4, 26, darkWood)
const sack = (x, y, fill, band) => rect(x, y, 24, 11, fill, 4) + rect(x + 9, y, 6, 11, band)

// Each on a field of 64 by 64, standing on the line 61.
const loads = {
  furniture:
    rect(10, 24, 44, 24, green, 8) +
    rect(5, 34, 12, 20, deep, 5) +
    rect(47, 34, 12, 20, deep, 5) +
    rect(16, 40, 32, 14, mint, 3) +
    rect(10, 54, 4, 7, ink) +
    rect(50, 54, 4, 7, ink),
  'building-materials':
    times(9, (index) =>
      rect(7 + (index % 3) * 17, 23 + Math.floor(index / 3) * 10.5, 16, 9.5, index % 2 ? '#C7653A' : '#DB7B4B', 1),
    ) + pallet,
  food:
    path('M14 26H50L47 61H17Z', sand) +
    path('M14 26H50L49.4 33H14.6Z', wood) +
    disc(25, 21, 8, '#E5533D') +
    line('M25 13Q26 9 29 8', deep, 2.4) +
    rect(36, 6, 9, 22, green, 4) +
    rect(38, 3, 5, 6, deep, 1.5),
  vegetables:
    times(4, (index) => disc(15 + index * 11.5, 31, 7.5, index % 2 ? '#E5533D' : green)) +
    path('M26 14Q32 9 38 14L33.5 36H30.5Z', '#F08A32') +
    line('M32 11Q28 7 26 4M32 11V3M32 11Q36 7 38 4', green, 2.6) +
    crate,
  dates:
    times(
      5,
      (index) =>
        `<ellipse cx="${14 + index * 9}" cy="${29 + (index % 2) * 3}" rx="4.5" ry="7" fill="${index % 2 ? '#7A3F1D' : '#96522A'}"/>`,
    ) + crate,
  electronics:
    rect(5, 12, 42, 28, ink, 3) +
    rect(8, 15, 36, 22, mint, 1) +
    rect(23, 40, 6, 7, ink) +
    rect(15, 46, 22, 3, ink, 1.5) +
    rect(37, 28, 23, 33, white, 3, `stroke="${steel}" stroke-width="1.5"`) +
    disc(48.5, 48, 7.5, green) +
    disc(48.5, 48, 4.5, mint) +
    disc(43, 34, 1.6, yellow),
  pallets: times(4, (index) =>
    place(
      0,
      -index * 12,
      1,
      rect(6, 50, 52, 4, wood, 0.8) + times(3, (foot) => rect(8 + foot * 21, 54, 6, 7, darkWood)),
    ),
  ),
  cement:
    sack(20, 18, '#D5DCD8', green) +
    sack(7, 30, '#C3CDC8', green) +
    sack(33, 30, '#D5DCD8', green) +
    sack(7, 42, '#D5DCD8', green) +
    sack(33, 42, '#C3CDC8', green) +
    pallet,
  steel: [
    [12, 46],
    [28, 46],
    [44, 46],
    [20, 32],
    [36, 32],
    [28, 18],
  ]
    .map(([x, y]) => rect(x - 4, y, 16, 3.6, ink) + rect(x - 4, y + 9, 16, 3.6, ink) + rect(x + 2, y, 4, 12, steel))
    .join(''),
  cars:
    path('M4 50V40Q4 36 9 35L17 33 25 23Q26.5 21 30 21H42Q45 21 47 24L52 33 57 34.5Q60 36 60 40V50Z', green) +
    path('M22 33 28 26H34V33ZM37 26H42L46 33H37Z', mint) +
    disc(17, 51, 7.5, ink) +
    disc(17, 51, 3, white) +
    disc(48, 51, 7.5, ink) +
    disc(48, 51, 3, white) +
    rect(57, 39, 3, 4, yellow, 1),
  cattle:
    [14, 21, 37, 44].map((x) => rect(x, 42, 4.5, 19, '#8A6B45', 1)).join('') +
    rect(10, 24, 42, 24, white, 10, `stroke="${darkWood}" stroke-width="1.5"`) +
    path('M18 25Q28 22 30 30T20 36 18 25ZM38 36Q46 32 47 42T36 47Z', '#8A6B45') +
    path('M44 14H58Q60 22 57 30 52 34 47 30 43 22 44 14Z', '#8A6B45') +
    rect(46, 25, 12, 7, '#F1B8A0', 3.5) +
    line('M45 14Q41 12 42 7M57 14Q61 12 60 7', sand, 3) +
    disc(49, 20, 1.4, ink) +
    disc(55, 20, 1.4, ink) +
    line('M11 30Q5 34 7 44', '#8A6B45', 2.4),
  fodder: [
    [6, 41],
    [33, 41],
    [19, 21],
  ]
    .map(
      ([x, y]) =>
        rect(x, y, 26, 20, '#F2C661', 3) +
        line(
          `M${x + 4} ${y + 5}H${x + 12}M${x + 14} ${y + 10}H${x + 22}M${x + 5} ${y + 15}H${x + 13}`,
          '#D79E2F',
          1.6,
        ) +
        rect(x + 7, y, 2, 20, '#B27708') +
        rect(x + 17, y, 2, 20, '#B27708'),
    )
    .join(''),
  general: carton(5, 61, 28) + carton(35, 61, 24) + carton(18, 33, 24),
  cables:
    rect(6, 10, 9, 51, darkWood, 4) +
    rect(49, 10, 9, 51, darkWood, 4) +
    rect(15, 17, 34, 37, ink) +
    times(6, (index) => rect(15, 20 + index * 5.6, 34, 2.2, green)) +
    line('M49 50Q62 52 60 60H48', green, 2.6),
  water: times(3, (index) =>
    place(
      6 + index * 18,
      12,
      1,
      rect(5, 0, 6, 5, deep, 1) +
        path('M4 6H12Q12 10 16 14V46Q16 49 13 49H3Q0 49 0 46V14Q4 10 4 6Z', '#A9D8F0') +
        rect(0, 22, 16, 13, '#3E97C9'),
    ),
  ),
  paper:
    disc(20, 49, 12, white, `stroke="${steel}" stroke-width="1.5"`) +
    disc(44, 49, 12, white, `stroke="${steel}" stroke-width="1.5"`) +
    disc(32, 28, 12, white, `stroke="${steel}" stroke-width="1.5"`) +
    [
      [20, 49],
      [44, 49],
      [32, 28],
    ]
      .map(([x, y]) => disc(x, y, 7.5, 'none', `stroke="${mint}" stroke-width="1.6"`) + disc(x, y, 3.4, wood))
      .join(''),
  scrap:
    line('M50 38 58 12', steel, 5) +
    line('M12 38 6 20H16', '#C7653A', 4) +
    disc(40, 29, 11, ink) +
    disc(40, 29, 4.5, steel) +
    times(
      8,
      (index) =>
        `<rect x="20.5" y="14" width="5" height="28" rx="1" fill="${steel}" transform="rotate(${index * 45} 23 28)"/>`,
    ) +
    disc(23, 28, 10, steel) +
    disc(23, 28, 4, white) +
    path('M3 36H61L55 61H9Z', green) +
    rect(2, 34, 60, 5, deep, 1.5) +
    line('M22 44 24 56M42 44 40 56', deep, 2.4),
  container:
    rect(4, 22, 56, 39, green, 1.5) +
    times(8, (index) => rect(10 + index * 5.9, 28, 2.2, 28, deep)) +
    rect(4, 22, 56, 3.6, deep) +
    rect(4, 57.4, 56, 3.6, deep) +
    rect(4, 22, 4, 39, deep) +
    rect(56, 22, 4, 39, deep),
  medicine:
    rect(22, 12, 20, 12, 'none', 4, `stroke="${ink}" stroke-width="4"`) +
    rect(6, 20, 52, 41, white, 5, `stroke="${steel}" stroke-width="1.5"`) +
    rect(27.5, 28, 9, 25, green, 1) +
    rect(19.5, 36, 25, 9, green, 1),
  'mobile-rooms':
    rect(4, 22, 56, 33, tint, 2, `stroke="${steel}" stroke-width="1.5"`) +
    rect(2, 18, 60, 6, green, 1.5) +
    rect(10, 31, 14, 11, mint, 1, `stroke="${deep}" stroke-width="1.5"`) +
    rect(42, 31, 11, 24, green, 1) +
    disc(45, 43, 1.2, yellow) +
    rect(28, 31, 9, 11, mint, 1, `stroke="${deep}" stroke-width="1.5"`) +
    rect(8, 56, 8, 5, ink) +
    rect(48, 56, 8, 5, ink),
}

export const catalogue = [
  ...trucks,
  ...Object.entries(loads).map(([name, svg]) => ({ file: `${folder}/load-${name}.png`, width: 64, height: 64, svg })),
]
