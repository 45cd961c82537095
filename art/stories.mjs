import { carton, disc, line, palm, path, person, pin, place, rect, text, tower } from './parts.mjs'
import { colour, placeTruck, truck } from './truck.mjs'

const folder = 'services/media/stories'
const { green, deep, ink, mint, tint, yellow, white } = colour

// Colours for a truck that is visible by day and by night.
const paint = {
  body: white,
  shade: '#D5E8DE',
  stripe: green,
  cab: green,
  glass: '#D8F3E5',
  tyre: ink,
  hub: white,
  frame: ink,
  pale: white,
  mark: green,
  lamp: yellow,
}

const times = (count, draw) => Array.from({ length: count }, (_, index) => draw(index)).join('')
const fade = (id, top, bottom) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0.35" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>`
const glow = (x, y, radius, fill) =>
  disc(x, y, radius * 2.2, fill, 'opacity=".1"') +
  disc(x, y, radius * 1.6, fill, 'opacity=".14"') +
  disc(x, y, radius, fill)
const shine = (opacity) => `rgba(255,255,255,${opacity})`

// Dunes that repeat after `period`, for endless scrolling.
const dunes = (period, count, height, fill) =>
  path(`M0 200V0${times(count, () => `q${period / 4}-${height} ${period / 2} 0t${period / 2} 0`)}V200Z`, fill)

const minaret = (x, fill) =>
  rect(x - 4, -74, 8, 74, fill) +
  rect(x - 7, -56, 14, 4, fill, 1) +
  path(`M${x - 5}-74Q${x - 5}-82 ${x}-90 ${x + 5}-82 ${x + 5}-74Z`, fill)
const mosque = (fill) =>
  rect(-26, -24, 52, 24, fill) +
  path('M-18-24Q-20-46 0-52 20-46 18-24Z', fill) +
  rect(-1, -60, 2, 10, fill) +
  minaret(38, fill)
const city = (fill, pane) =>
  tower(0, 0, 33, 74, fill, pane) +
  tower(36, 0, 24, 118, fill, pane) +
  path('M64 0V-150L79-176 94-150V0Z', fill) +
  rect(74, -150, 10, 24, pane, 5) +
  tower(98, 0, 33, 92, fill, pane) +
  tower(134, 0, 42, 58, fill, pane) +
  place(212, 0, 1, mosque(fill)) +
  tower(268, 0, 33, 84, fill, pane)

// Scenes of the stories, 360 by 640. The story viewer covers the top 65 with its bars, and on small phones everything
// below 510 with a button.
const sceneries = {
  green: { top: '#12A862', bottom: '#06452A', land: 'rgba(3,56,32,.55)', road: '#0A3A26' },
  amber: { top: '#F3B33F', bottom: '#BF630D', land: 'rgba(150,74,8,.5)', road: '#7A3F0C' },
  ink: { top: '#2E6B55', bottom: '#12261F', land: 'rgba(8,26,20,.55)', road: '#0C1C16' },
}
const field = ({ top, bottom }, width = 360, height = 640) =>
  fade('field', top, bottom) + rect(0, 0, width, height, 'url(#field)')
const street = ({ land, road }, ground = 470) =>
  place(-60, ground - 34, 1, dunes(240, 2, 44, land)) +
  rect(0, ground - 12, 360, 36, road) +
  line(`M-6 ${ground + 12}H370`, shine(0.5), 3, 'stroke-dasharray="24 22"')

const crewMember = (x, y, scale, goods) =>
  place(
    x,
    y,
    scale,
    rect(-9, -26, 8, 26, ink, 2) +
      rect(1, -26, 8, 26, ink, 2) +
      rect(-12, -2, 12, 4, ink, 2) +
      rect(0, -2, 12, 4, ink, 2) +
      person(0, -24, 1, { helmet: true }) +
      rect(-12, -32, 24, 9, green) +
      rect(-12, -30, 24, 2.5, yellow) +
      goods +
      line('M-8-33 13-27', deep, 6),
  )

const phone = (screen) =>
  rect(0, 0, 170, 320, ink, 26) +
  `<clipPath id="glass">${rect(8, 8, 154, 304, '#000', 19)}</clipPath><g clip-path="url(#glass)">${rect(8, 8, 154, 304, white)}${screen}</g>`
const map =
  rect(8, 8, 154, 304, '#EAF2EC') +
  rect(20, 50, 44, 40, '#CFE8C8', 4) +
  rect(104, 120, 50, 34, '#CFE8C8', 4) +
  line('M8 110H162M80 8V312M8 190H162M40 110V312M128 8V190', white, 7) +
  line('M0 240Q70 220 90 150T170 60', yellow, 9)

const calendar = (size, marked) =>
  place(
    0,
    0,
    size,
    rect(0, 0, 200, 190, white, 16) +
      path('M0 50V16Q0 0 16 0H184Q200 0 200 16V50Z', green) +
      rect(42, -12, 10, 28, ink, 5) +
      rect(148, -12, 10, 28, ink, 5) +
      times(20, (index) => {
        const [x, y] = [16 + (index % 5) * 35, 62 + Math.floor(index / 5) * 31]
        return (
          rect(x, y, 28, 24, marked.includes(index) ? green : tint, 5) +
          (marked.includes(index) ? line(`M${x + 9} ${y + 12}l4 4 7-8`, white, 3) : '')
        )
      }),
  )

const agreement =
  rect(0, 0, 170, 216, white, 12) +
  rect(22, 26, 84, 12, green, 6) +
  times(5, (index) => rect(22, 56 + index * 20, index === 4 ? 70 : 126, 8, '#DCE7E1', 4)) +
  line('M24 186q10-22 16-4t14-6 12 4 16-8', ink, 3.5) +
  disc(132, 178, 24, yellow) +
  line('M121 178l8 8 14-16', white, 5)

// The outline of the Kingdom as longitudes and latitudes, and places on it.
const outline = [
  [34.6, 28.1],
  [35, 29.4],
  [36.1, 29.2],
  [36.5, 29.5],
  [37.5, 30],
  [38, 30.5],
  [37, 31.5],
  [39.2, 32.2],
  [40.4, 31.9],
  [41.9, 31.2],
  [44.7, 29.2],
  [46.6, 29.1],
  [47.5, 29],
  [47.7, 28.5],
  [48.4, 28.5],
  [48.8, 27.7],
  [49.5, 27.1],
  [50.2, 26.6],
  [50.1, 25.9],
  [50.8, 24.8],
  [51.4, 24.6],
  [51.6, 24],
  [52, 23],
  [55, 22.5],
  [55.2, 22.7],
  [55.7, 22],
  [55, 20],
  [52, 19],
  [49.1, 18.6],
  [48.2, 18.2],
  [47.5, 17.1],
  [47, 17],
  [45.4, 17.3],
  [43.4, 17.6],
  [43.2, 16.7],
  [42.8, 16.4],
  [42.3, 17.5],
  [41.2, 18.7],
  [40.9, 19.5],
  [39.8, 20.3],
  [39.1, 21.3],
  [39.1, 22.6],
  [38.5, 23.7],
  [37.5, 24.3],
  [37.2, 25.1],
  [36.6, 25.8],
  [35.6, 27.4],
]
const onMap = ([longitude, latitude]) => [Math.round((longitude - 34.5) * 13.4), Math.round((32.2 - latitude) * 14.6)]
const kingdom = `M${outline.map((point) => onMap(point).join(' ')).join('L')}Z`
const [jeddah, riyadh, dammam] = [
  [39.2, 21.5],
  [46.7, 24.7],
  [50.1, 26.4],
].map(onMap)
const route = `M${jeddah.join(' ')}Q${(jeddah[0] + riyadh[0]) / 2 - 6} ${riyadh[1] - 18} ${riyadh.join(' ')}T${dammam.join(' ')}`
const kingdomMap = (dots) =>
  path(kingdom, shine(0.16), `stroke="${shine(0.5)}" stroke-width="2" stroke-linejoin="round"`) +
  line(route, yellow, dots, `stroke-dasharray="1 ${dots * 2.25}"`) +
  disc(...riyadh, dots * 1.5, white) +
  pin(...jeddah, dots * 0.3, white, green) +
  pin(...dammam, dots * 0.36, yellow, deep)

const stars = times(26, (index) =>
  disc(((index * 137.5) % 352) + 4, 80 + ((index * index * 31) % 230), 1 + (index % 3) * 0.5, shine(0.75)),
)
const sky = {
  sun: glow(262, 222, 34, '#FFE9B0'),
  moon: place(268, 200, 1, path('M8-29A30 30 0 1 0 29 8 24 24 0 1 1 8-29Z', '#F7F2DC')),
}
const scene = (name, [arabic, english], drawing) => ({
  file: `${folder}/${name}.jpg`,
  width: 360,
  height: 640,
  svg: drawing + text(arabic, 180, 106, 24, white, { family: 'Arabic' }) + text(english, 180, 132, 14, shine(0.85)),
})

const scenes = [
  scene(
    'general-1',
    ['عبر المملكة في يوم واحد', 'Across the Kingdom in a day'],
    field(sceneries.green) +
      place(34, 154, 1, kingdomMap(4)) +
      placeTruck({ size: 'trailer', paint }, { x: 46, y: 496, width: 268 }) +
      rect(26, 496, 308, 4, shine(0.4), 2),
  ),
  scene(
    'general-2',
    ['من مدينة إلى مدينة، كل يوم', 'From city to city, every day'],
    field(sceneries.amber) +
      sky.sun +
      place(26, 438, 1, city('rgba(150,74,8,.4)', 'rgba(255,226,160,.45)')) +
      street(sceneries.amber) +
      palm(40, 462, 1.7, deep, '#6B3A10') +
      palm(330, 460, 1.3, deep, '#6B3A10') +
      placeTruck({ size: 'lorry', paint }, { x: 66, y: 480, width: 236 }),
  ),
  scene(
    'workers-1',
    ['عمّال يحمّلون عنك', 'Workers who load for you'],
    field(sceneries.amber) +
      sky.sun +
      street(sceneries.amber) +
      placeTruck(
        { size: 'lorry', type: 'sides', paint: { ...paint, body: '#FFF3D8', shade: deep } },
        { x: 150, y: 480, width: 260 },
      ) +
      crewMember(104, 480, 1.7, carton(8, -24, 20)) +
      crewMember(38, 480, 1.7, carton(8, -24, 20)),
  ),
  scene(
    'workers-2',
    ['ويُنزلون عند الوصول', 'And unload when you arrive'],
    field(sceneries.green) +
      street(sceneries.green) +
      rect(196, 236, 164, 234, white, 6) +
      rect(222, 268, 40, 46, mint, 4) +
      rect(292, 268, 40, 46, mint, 4) +
      rect(248, 370, 62, 100, deep, 4) +
      disc(300, 424, 3.5, yellow) +
      rect(186, 224, 180, 16, yellow, 4) +
      crewMember(62, 482, 1.9, carton(8, -24, 22)) +
      crewMember(152, 482, 1.9, carton(8, -24, 22)),
  ),
  scene(
    'orders-1',
    ['اختر الموقع والشاحنة', 'Choose the place and the truck'],
    field(sceneries.green) +
      place(
        107,
        154,
        0.86,
        phone(map + pin(82, 178, 2) + rect(18, 250, 134, 50, white, 8) + rect(28, 262, 114, 26, green, 7)),
      ) +
      disc(60, 200, 26, shine(0.1)) +
      disc(310, 330, 40, shine(0.08)) +
      placeTruck({ size: 'dyna', paint }, { x: 180, y: 496, width: 150 }) +
      rect(26, 496, 308, 4, shine(0.4), 2),
  ),
  scene(
    'orders-2',
    ['ليلًا ونهارًا', 'By day and by night'],
    field(sceneries.ink) +
      sky.moon +
      stars +
      place(40, 440, 0.95, city('rgba(8,26,20,.6)', 'rgba(255,209,92,.65)')) +
      street(sceneries.ink) +
      path('M292 452 420 424V486L292 462Z', 'rgba(255,225,140,.3)') +
      placeTruck({ size: 'dyna', paint }, { x: 70, y: 480, width: 226 }),
  ),
  scene(
    'orders-3',
    ['وتابعها حتى تصل', 'And follow it until it arrives'],
    field(sceneries.green) +
      glow(180, 284, 56, white) +
      line('M150 286 172 308 212 262', green, 13) +
      street(sceneries.green) +
      placeTruck({ size: 'dyna', paint }, { x: 30, y: 480, width: 196 }) +
      pin(290, 466, 2.6, yellow, deep),
  ),
  scene(
    'monthlyTrips-1',
    ['باقة واحدة، رحلات كثيرة', 'One package, many trips'],
    field(sceneries.amber) +
      place(70, 172, 1, calendar(1.1, [1, 3, 6, 8, 11, 13, 16])) +
      street(sceneries.amber) +
      placeTruck({ size: 'dyna', paint }, { x: 80, y: 480, width: 200 }),
  ),
  scene(
    'monthlyTrips-2',
    ['بين مواقع عملك', 'Between your own places'],
    field(sceneries.green) +
      `<circle cx="180" cy="324" r="122" fill="none" stroke="${shine(0.18)}" stroke-width="30"/><circle cx="180" cy="324" r="122" fill="none" stroke="${shine(0.7)}" stroke-width="2.5" stroke-dasharray="14 14"/>` +
      place(116, 374, 0.44, city(shine(0.9), green)) +
      pin(180, 210, 1.8, yellow, deep) +
      pin(74, 390, 1.5, white, green) +
      pin(286, 390, 1.5, white, green) +
      placeTruck({ size: 'dyna', paint }, { x: 120, y: 460, width: 124 }),
  ),
  scene(
    'monthlyContracts-1',
    ['شاحنة لك شهرًا كاملًا', 'A truck of your own for a month'],
    field(sceneries.ink) +
      place(102, 160, 0.92, agreement) +
      street(sceneries.ink) +
      placeTruck({ size: 'lorry', paint }, { x: 66, y: 480, width: 228 }),
  ),
  scene(
    'monthlyContracts-2',
    ['بالحجم والعدد الذي تحتاجه', 'In the size and number you need'],
    field(sceneries.green) +
      place(
        96,
        284,
        1,
        tower(0, 0, 51, 92, shine(0.3), shine(0.3)) +
          tower(56, 0, 60, 130, white, green) +
          tower(121, 0, 51, 76, shine(0.3), shine(0.3)),
      ) +
      times(3, (index) => rect(24, 348 + index * 74, 312, 4, shine(0.35), 2)) +
      placeTruck({ size: 'pickup', paint }, { x: 60, y: 348, width: 100 }) +
      placeTruck({ size: 'lorry', paint }, { x: 110, y: 422, width: 150 }) +
      placeTruck({ size: 'trailer', type: 'closed', paint }, { x: 66, y: 496, width: 226 }),
  ),
]

// Covers of the stories: the dashboard shows two side by side.
const cover = (name, scenery, drawing) => ({
  file: `${folder}/cover-${name}.png`,
  width: 160,
  height: 225,
  svg: field(sceneries[scenery], 160, 225) + drawing,
})
/** Leaves room below it for a title of two lines, in Arabic letters too. */
const coverGround = 162
const coverRoad = rect(0, coverGround, 160, 2.5, shine(0.35))
const covers = [
  cover(
    'general',
    'green',
    place(22, 24, 0.4, kingdomMap(7)) +
      placeTruck({ size: 'trailer', paint }, { x: 14, y: coverGround, width: 132 }) +
      coverRoad,
  ),
  cover(
    'workers',
    'amber',
    crewMember(50, coverGround, 1.25, carton(8, -24, 20)) +
      crewMember(108, coverGround, 1.25, carton(8, -24, 20)) +
      coverRoad,
  ),
  cover(
    'orders',
    'green',
    glow(116, 62, 17, '#FFE9B0') +
      place(0, coverGround - 12, 0.5, dunes(320, 1, 70, sceneries.green.land)) +
      placeTruck({ size: 'dyna', paint }, { x: 20, y: coverGround, width: 120 }) +
      coverRoad,
  ),
  cover(
    'monthlyTrips',
    'amber',
    place(38, 32, 1, calendar(0.42, [1, 3, 6, 8, 11, 13])) +
      placeTruck({ size: 'dyna', paint }, { x: 38, y: coverGround, width: 88 }) +
      coverRoad,
  ),
  cover(
    'monthlyContracts',
    'ink',
    place(48, 20, 0.4, agreement) +
      placeTruck({ size: 'lorry', paint }, { x: 28, y: coverGround, width: 104 }) +
      coverRoad,
  ),
]

// The video of a story: a drive through the whole country, from dawn to night.
const hours = [
  { at: 0, top: '#F0A45D', bottom: '#FFE6BE', far: '#E9B27A', land: '#D18F52', road: '#5B4634', light: 0.5 },
  { at: 0.3, top: '#8FDDB9', bottom: '#F1FAF4', far: '#B5DFC8', land: '#E3C68C', road: '#4C5A52', light: 0 },
  { at: 0.55, top: '#57C596', bottom: '#FFF1CC', far: '#9FD3B7', land: '#DDB877', road: '#4C5A52', light: 0 },
  { at: 0.74, top: '#D9692B', bottom: '#FFCB62', far: '#B96A35', land: '#A65B2C', road: '#49352A', light: 0.4 },
  { at: 0.9, top: '#0B2A21', bottom: '#1E6B4C', far: '#12402F', land: '#0D3125', road: '#091C15', light: 1 },
  { at: 1, top: '#081F18', bottom: '#17573E', far: '#0F382A', land: '#0B2A20', road: '#07170F', light: 1 },
]
const mix = (a, b, share) => a + (b - a) * share
const mixColour = (a, b, share) =>
  `#${[1, 3, 5]
    .map((index) =>
      Math.round(mix(...[a, b].map((text) => Number.parseInt(text.slice(index, index + 2), 16)), share))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`
const hourAt = (time) => {
  const next = hours.findIndex(({ at }) => at > time)
  if (next < 0) return hours.at(-1)
  const [from, to] = [hours[next - 1], hours[next]]
  const share = (time - from.at) / (to.at - from.at)
  return Object.fromEntries(
    Object.keys(from).map((key) => [
      key,
      (key === 'at' || key === 'light' ? mix : mixColour)(from[key], to[key], share),
    ]),
  )
}

const turningWheels = ({ wheels }, angle) =>
  wheels
    .map(
      ([x, y]) =>
        `<g transform="translate(${x} ${y}) rotate(${angle})">${times(5, (index) => `<circle cy="-2.4" r=".8" fill="${ink}" transform="rotate(${index * 72})"/>`)}</g>`,
    )
    .join('')

function journeyFrame(time) {
  const { top, bottom, far, land, road, light } = hourAt(time)
  const way = time * 1500
  const ground = 452
  const lorry = truck({ size: 'lorry', paint })
  const size = 1.62
  const day = Math.min(time / 0.8, 1)
  const sun = [mix(20, 350, day), 500 - Math.sin(Math.PI * mix(0.12, 1, day)) * 370]
  const night = Math.max(0, (time - 0.8) / 0.2)
  const pane = mixColour(far, '#FFD98A', light * 0.9)
  const rocking = Math.sin(time * 95) * 0.5
  return (
    fade('field', top, bottom) +
    rect(0, 0, 360, 640, 'url(#field)') +
    `<g opacity="${night}">${stars}</g>` +
    (night ? '' : glow(...sun, 30, mixColour('#FFF3CF', '#FFDF94', day))) +
    place(262, mix(330, 150, night), night, path('M8-29A30 30 0 1 0 29 8 24 24 0 1 1 8-29Z', '#F7F2DC')) +
    place(60 - way * 0.3, ground - 22, 1, city(far, pane)) +
    place(430 - way * 0.3, ground - 20, 1, path('M0 0 70-80 110-44 160-118 250 0Z', far)) +
    place(500 - way * 0.3, ground - 20, 1, city(far, pane)) +
    place(-40 - ((way * 0.5) % 240), ground - 26, 1, dunes(240, 3, 52, land)) +
    [90, 400, 520, 900, 1010, 1350, 1600]
      .map((x, index) =>
        palm(
          x - way * 0.8,
          ground - 8,
          1.5 + (index % 3) * 0.3,
          mixColour(green, '#0C4A30', light),
          mixColour('#8A6B45', '#2B2418', light),
        ),
      )
      .join('') +
    rect(0, ground - 12, 360, 40, road) +
    rect(0, ground + 28, 360, 170, land) +
    line(`M${-(way % 46) - 46} ${ground + 16}H420`, 'rgba(255,255,255,.6)', 3, 'stroke-dasharray="24 22"') +
    path(
      `M290 ${ground - 32}L420 ${ground - 52}V${ground + 12}L290 ${ground - 24}Z`,
      `rgba(255,225,140,${light * 0.32})`,
    ) +
    place(
      mix(50, 66, Math.sin(time * Math.PI)),
      ground + 6 + rocking,
      size,
      lorry.svg + turningWheels(lorry, (way / size / 9.5) * 57.3),
    ) +
    [180, 760, 1340, 1920]
      .map((x) => rect(x - way * 1.5, ground + 22, 7, 34, white, 2) + rect(x - way * 1.5, ground + 28, 7, 8, yellow))
      .join('')
  )
}

export const film = {
  file: `${folder}/journey.mp4`,
  width: 360,
  height: 640,
  scale: 2,
  rate: 30,
  seconds: 5.5,
  frame: journeyFrame,
}

const journey = { file: `${folder}/cover-journey.png`, width: 160, height: 225 }
export const stories = [...covers, { ...journey, svg: place(0, -29, 160 / film.width, journeyFrame(0.73)) }, ...scenes]
