import { carton, disc, line, palm, path, person, place, rect } from './parts.mjs'
import { colour, placeTruck } from './truck.mjs'

// Photos and signatures that the simulated drivers of the local services upload.

const folder = 'services/media/deliveries'
const { green, deep, ink, mint, yellow, white } = colour
const [wall, sand, floor, wood] = ['#F1E4CC', '#E6CFA4', '#CDB68D', '#A8743C']

const times = (count, draw) => Array.from({ length: count }, (_, index) => draw(index)).join('')
const photo = (name, svg) => ({ file: `${folder}/${name}.jpg`, width: 270, height: 360, svg })

const sofa = (fill, shade) =>
  rect(8, -52, 104, 40, fill, 10) +
  rect(0, -38, 20, 34, shade, 8) +
  rect(100, -38, 20, 34, shade, 8) +
  rect(18, -30, 84, 24, mint, 5) +
  rect(8, -4, 6, 6, ink) +
  rect(106, -4, 6, 6, ink)

// The inside of a closed truck, seen from behind.
const hold = (goods) =>
  rect(0, 0, 270, 360, '#BFE3F2') +
  rect(0, 250, 270, 110, floor) +
  rect(36, 40, 198, 238, white, 6) +
  rect(48, 52, 174, 214, '#5B6B63') +
  path('M48 52 78 76V238L48 266ZM222 52 192 76V238L222 266Z', '#7A8B82') +
  rect(78, 76, 114, 162, '#8FA097') +
  path('M48 266 78 238H192L222 266Z', wood) +
  `<clipPath id="hold">${rect(48, 52, 174, 214, '#000')}</clipPath><g clip-path="url(#hold)">${goods}</g>` +
  path('M36 40 6 56V290L36 278ZM234 40 264 56V290L234 278Z', deep) +
  rect(36, 278, 198, 12, ink, 3) +
  rect(46, 281, 18, 6, '#E5533D', 2) +
  rect(206, 281, 18, 6, '#E5533D', 2) +
  disc(72, 300, 20, ink) +
  disc(198, 300, 20, ink)

const street = rect(0, 0, 270, 360, '#BFE3F2') + rect(0, 262, 270, 98, floor)
const house = (door) =>
  rect(30, 70, 240, 196, wall) +
  rect(22, 58, 256, 16, sand, 3) +
  rect(52, 112, 44, 50, mint, 4) +
  line('M74 112V162M52 137H96', white, 3) +
  rect(136, 130, 76, 136, door, 4) +
  rect(146, 142, 56, 48, 'rgba(255,255,255,.18)', 3) +
  disc(202, 206, 4, yellow) +
  rect(124, 262, 100, 8, sand, 2)

const photos = [
  photo('loaded-1', hold(place(72, 262, 1.05, sofa(green, deep)) + carton(86, 208, 46) + carton(134, 208, 38))),
  photo(
    'loaded-2',
    hold(
      times(3, (index) => carton(70 + index * 44, 264, 42)) +
        times(2, (index) => carton(88 + index * 46, 222, 42)) +
        line('M60 236 210 190', yellow, 4),
    ),
  ),
  photo(
    'loaded-3',
    street +
      palm(236, 264, 3.4, green) +
      placeTruck({ size: 'dyna', type: 'closed' }, { x: 22, y: 290, width: 226 }) +
      carton(40, 322, 30) +
      carton(74, 322, 24),
  ),
  photo(
    'delivered-1',
    street + house(deep) + carton(60, 318, 52) + carton(114, 318, 42) + carton(70, 266, 38) + palm(20, 300, 3, green),
  ),
  photo(
    'delivered-2',
    rect(0, 0, 270, 360, wall) +
      rect(0, 250, 270, 110, wood) +
      times(4, (index) => line(`M0 ${272 + index * 24}H270`, 'rgba(0,0,0,.12)', 2)) +
      rect(26, 40, 84, 100, '#BFE3F2', 4) +
      line('M68 40V140M26 90H110', white, 5) +
      rect(170, 66, 62, 46, green, 3) +
      rect(176, 72, 50, 34, mint) +
      place(60, 300, 1.3, sofa(green, deep)) +
      carton(14, 330, 36),
  ),
  photo(
    'delivered-3',
    street +
      house(wood) +
      rect(62, 306, 120, 6, '#8A6B45') +
      times(3, (index) => carton(64 + index * 39, 306, 37)) +
      times(2, (index) => carton(84 + index * 39, 269, 37)) +
      disc(84, 318, 7, ink) +
      disc(160, 318, 7, ink),
  ),
]

const signature = (name, d) => ({
  file: `${folder}/${name}.png`,
  width: 163,
  height: 110,
  svg: line(d, '#1C3A8A', 2.6),
})
const signatures = [
  signature(
    'signature-1',
    'M18 70C30 30 46 24 44 46S26 88 34 84 62 40 66 50 54 78 62 76 80 52 84 60 80 76 90 70 106 48 110 58 104 76 116 70 134 52 146 60M24 92C60 84 110 84 142 90',
  ),
  signature(
    'signature-2',
    'M140 42C120 30 104 44 116 56S146 70 128 80 92 72 88 58 74 44 70 60 58 82 46 72 40 46 30 54 18 78 22 84M60 34v1M70 32v1M96 92v1M52 96C80 88 104 92 126 84',
  ),
  signature(
    'signature-3',
    'M24 60C44 20 64 20 54 52S36 92 48 88 76 36 88 34 72 84 84 82 104 60 108 66 100 82 112 80 126 64 130 70 138 80 148 62',
  ),
]

const portrait = (name, ground, look) => ({
  file: `services/media/drivers/${name}.png`,
  width: 80,
  height: 80,
  svg: rect(0, 0, 80, 80, ground) + place(40, 84, 2.7, person(0, 0, 1, look)),
})

export const deliveries = [
  ...photos,
  ...signatures,
  portrait('abdullah', mint, { shirt: deep }),
  portrait('saad', '#FFE3A3', { shirt: ink, hair: '#4A3423' }),
]
