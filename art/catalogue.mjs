import { placeTruck } from './truck.mjs'

const folder = 'services/media/catalogue'

// All truck types. `builds` lists those of each size, which also has a picture without a type.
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

export const catalogue = [
  ...Object.entries(builds).flatMap(([size, bodies]) =>
    bodies.map((type) => truckPicture(type === 'regular' ? size : `${size}-${type}`, { size, type }, width[size])),
  ),
  truckPicture('lowbed', { size: 'lowbed' }),
]
