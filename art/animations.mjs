import { destination } from './brand.mjs'
import { animation, group, moving, shapes, still } from './lottie.mjs'
import { disc, line, rect } from './parts.mjs'
import { colour, truck } from './truck.mjs'

const trimmed = (svg, end, start = 0) => [
  ...shapes(svg),
  { ty: 'tm', s: start.a === undefined ? still(start) : start, e: end, o: still(0), m: 1 },
]

const round = (count, draw) => Array.from({ length: count }, (_, index) => draw(index))

// The truck in separate layers, so that its body can rock and its wheels can turn. All belong to the
// layer "truck", whose origin is the point on the ground below the truck's middle.
function drivingTruck({ turn, rock = [0, 0], ...transform }) {
  const drawing = truck({ size: 'dyna' })
  const body = drawing.svg.replace(/<circle[^>]*>/g, '')
  const spokes = round(5, (index) => {
    const angle = (index * 2 * Math.PI) / 5
    return disc((2.3 * Math.sin(angle)).toFixed(2), (-2.3 * Math.cos(angle)).toFixed(2), 0.75, colour.ink)
  })
  return [
    { name: 'truck', items: [], ...transform },
    { name: 'body', parent: 'truck', items: shapes(body), a: [drawing.width / 2, 0], p: rock },
    ...drawing.wheels.map(([x, y], index) => ({
      name: `wheel ${index + 1}`,
      parent: 'truck',
      items: shapes(disc(0, 0, 9, colour.ink) + disc(0, 0, 4, colour.white) + spokes.join('')),
      p: [x - drawing.width / 2, y],
      r: turn,
    })),
  ]
}

const rocking = (length, period, height) =>
  moving(
    ...round(length / period + 1, (index) => index * period).flatMap((frame) =>
      frame < length
        ? [
            [frame, [0, 0]],
            [frame + period / 2, [0, -height]],
          ]
        : [[frame, [0, 0]]],
    ),
  )

// The splash animation: the logo's road is drawn, and a dot runs along it to its end. Then a truck drives
// below the logo, from right to left if `way` is -1. The logo is complete from frame 62 on.
function splash(way = 1) {
  const length = 150
  const field = 4.6
  const corner = [960 - 50 * field, 400 - 50 * field]
  const onField = { p: corner, s: [field * 100, field * 100] }
  // Points on the logo's road, for the dot that moves along it.
  const steps = round(13, (index) => index / 12)
  const curve = (t, a, b, c, d) => a * (1 - t) ** 3 + 3 * b * t * (1 - t) ** 2 + 3 * c * t * t * (1 - t) + d * t ** 3
  const travel = [
    [22, [50, 31], 'linear'],
    ...steps.map((t) => [27 + t * 17, [curve(t, 50, 50, 69, 69), curve(t, 43, 60, 57, 75)], 'linear']),
    [46, [destination.x, destination.y]],
  ]
  const ground = 880
  const [start, end, stop] = [-460, 460, 295].map((x) => 960 + way * x)
  const drive = [66, 136]
  return animation({
    width: 1920,
    height: 1080,
    rate: 26,
    length,
    layers: [
      {
        name: 'field',
        items: shapes(rect(-50, -50, 100, 100, colour.green, 26)),
        p: [960, 400],
        s: moving([0, [0, 0], 'spring'], [14, [field * 100, field * 100]]),
      },
      {
        name: 'crossbar, left',
        items: trimmed(line('M50 31H22', colour.white, 12.5), moving([10, 0], [24, 100])),
        ...onField,
        from: 10,
      },
      {
        name: 'crossbar, right',
        items: trimmed(line('M50 31H78', colour.white, 12.5), moving([10, 0], [24, 100])),
        ...onField,
        from: 10,
      },
      {
        name: 'road',
        items: trimmed(line('M50 31V43C50 60 69 57 69 75', colour.white, 12.5), moving([22, 0, 'linear'], [45, 100])),
        ...onField,
        from: 22,
      },
      {
        name: 'arrival',
        parent: 'sign',
        items: [
          group(shapes(disc(0, 0, destination.radius, colour.yellow)), {
            p: [destination.x, destination.y],
            s: moving([46, [100, 100]], [66, [260, 260]]),
            o: moving([46, 60], [66, 0]),
          }),
        ],
        from: 46,
        until: 66,
      },
      {
        name: 'dot',
        parent: 'sign',
        items: [
          group(shapes(disc(0, 0, destination.radius, colour.yellow)), {
            p: moving(...travel),
            s: moving([22, [0, 0]], [28, [80, 80]], [46, [80, 80], 'spring'], [56, [100, 100]]),
          }),
        ],
        from: 22,
      },
      { name: 'sign', items: [], ...onField },
      {
        name: 'way',
        items: trimmed(line(`M${start} ${ground}H${end}`, '#DCEBE3', 12), moving([54, 0], [70, 100])),
        from: 54,
      },
      {
        name: 'way driven',
        items: trimmed(
          line(`M${start} ${ground}H${end}`, colour.green, 12),
          moving([drive[0], 0], [drive[1], (100 * (stop - start)) / (end - start)]),
        ),
        from: drive[0] + 1,
      },
      {
        name: 'destination',
        items: shapes(disc(0, 0, 24, colour.yellow)),
        p: [end, ground],
        s: moving(
          [64, [0, 0], 'spring'],
          [74, [100, 100]],
          [drive[1] - 4, [100, 100], 'spring'],
          [drive[1] + 8, [135, 135]],
        ),
        from: 64,
      },
      ...drivingTruck({
        p: moving([drive[0], [start, ground - 6]], [drive[1], [stop, ground - 6]]),
        s: moving([60, [0, 0], 'spring'], [70, [way * 240, 240]]),
        turn: moving([drive[0], 0], [drive[1], 2160]),
      }),
    ],
  })
}

// Shown while lists and pages load: a truck on an endless road.
function loading() {
  const length = 102
  const ground = 330
  const fading = moving([0, 0], [22, 100, 'linear'], [80, 100], [length, 0])
  const passing = (name, svg, height = ground) => ({
    name,
    items: shapes(svg),
    p: moving([0, [460, height], 'linear'], [length, [40, height]]),
    o: fading,
  })
  const building =
    rect(-60, -92, 44, 92, '#DDF0E6', 4) +
    rect(-20, -124, 50, 124, '#CDE9DA', 4) +
    rect(26, -70, 40, 70, '#DDF0E6', 4) +
    round(6, (index) => rect(-10 + (index % 2) * 18, -110 + Math.floor(index / 2) * 24, 10, 12, colour.white, 2)).join(
      '',
    )
  const cloud =
    disc(-22, 0, 14, colour.tint) +
    disc(0, -9, 20, colour.tint) +
    disc(24, 0, 14, colour.tint) +
    rect(-24, -4, 48, 18, colour.tint, 8)
  return animation({
    width: 500,
    height: 500,
    rate: 25,
    length,
    layers: [
      { ...passing('cloud', cloud, 150), p: moving([0, [330, 150], 'linear'], [length, [170, 150]]) },
      passing('town', building),
      { name: 'road', items: shapes(rect(60, ground, 380, 6, colour.ink, 3)) },
      // The dashes move by one gap in 17 frames. The first and the last one grow and shrink meanwhile.
      ...round(6, (index) => ({
        name: `dash ${index + 1}`,
        items: shapes(rect(-15, -2.5, 30, 5, colour.green, 2.5)),
        p: moving(
          ...round(6, (round) => round * 17).flatMap((frame) => [
            [frame, [400 - index * 56, ground + 22], 'linear'],
            [frame + 16.99, [344 - index * 56, ground + 22], 'linear'],
          ]),
          [length, [400 - index * 56, ground + 22]],
        ),
        ...(index === 0 && {
          o: moving(
            ...round(6, (round) => round * 17).flatMap((frame) => [
              [frame, 0, 'linear'],
              [frame + 16.99, 100, 'linear'],
            ]),
            [length, 0],
          ),
        }),
        ...(index === 5 && {
          o: moving(
            ...round(6, (round) => round * 17).flatMap((frame) => [
              [frame, 100, 'linear'],
              [frame + 16.99, 0, 'linear'],
            ]),
            [length, 100],
          ),
        }),
      })),
      ...round(3, (index) => ({
        name: `wind ${index + 1}`,
        items: shapes(rect(-24 + index * 6, -2.5, 48 - index * 12, 5, '#BFE8D3', 2.5)),
        p: moving(
          ...round(3, (round) => round * 34).flatMap((frame) => [
            [frame, [112, 232 + index * 26], 'linear'],
            [frame + 33.99, [70, 232 + index * 26], 'linear'],
          ]),
          [length, [112, 232 + index * 26]],
        ),
        o: moving(
          ...round(3, (round) => round * 34).flatMap((frame) => [
            [frame, 0],
            [frame + 11 + index * 4, 100],
            [frame + 33.99, 0, 'linear'],
          ]),
          [length, 0],
        ),
      })),
      ...drivingTruck({
        p: [256, ground],
        s: [210, 210],
        rock: rocking(length, 17, 1.1),
        turn: moving([0, 0, 'linear'], [length, 1440]),
      }),
    ],
  })
}

function paymentConfirmed() {
  const length = 75
  return animation({
    width: 200,
    height: 200,
    rate: 25,
    length,
    layers: [
      ...[8, 20].map((start) => ({
        name: `ring ${start}`,
        items: shapes(disc(0, 0, 52, '#BFE8D3')),
        p: [100, 100],
        s: moving([start, [100, 100]], [start + 36, [180, 180]]),
        o: moving([start, 70], [start + 36, 0]),
        from: start,
      })),
      {
        name: 'disc',
        items: shapes(disc(0, 0, 52, colour.green)),
        p: [100, 100],
        s: moving([0, [92, 92], 'spring'], [12, [100, 100]], [62, [100, 100]], [75, [92, 92]]),
      },
      {
        name: 'check',
        items: trimmed(
          line('M76 102L93 119L126 83', colour.white, 11),
          moving([4, 0], [20, 100]),
          moving([62, 0], [74, 100]),
        ),
        from: 4,
        until: 74,
      },
    ],
  })
}

// Shown while drivers are searched for: waves around a truck.
function searching() {
  const length = 50
  return animation({
    width: 200,
    height: 200,
    rate: 25,
    length,
    layers: [
      ...[0, 1].flatMap((wave) => {
        const start = wave * 25
        const ring = (name, from, until, first, last) => ({
          name,
          items: shapes(disc(0, 0, 50, colour.green)),
          p: [100, 100],
          s: moving([from, [first, first], 'linear'], [until, [last, last]]),
          o: moving([from, (200 - first) * 0.35, 'linear'], [until, (200 - last) * 0.35]),
          from,
          until,
        })
        // A wave that is not complete at the end of the loop continues at its beginning.
        return start === 0
          ? [ring('wave 1', 0, 50, 100, 200)]
          : [ring('wave 2, end', 0, 25, 150, 200), ring('wave 2', 25, 50, 100, 150)]
      }),
      { name: 'disc', items: shapes(disc(100, 100, 50, colour.white)) },
      ...drivingTruck({
        p: [100, 115],
        s: [72, 72],
        rock: rocking(length, 12.5, 1.2),
        turn: moving([0, 0, 'linear'], [length, 720]),
      }),
    ],
  })
}

export const animations = Object.entries({
  splash,
  splashRightToLeft: () => splash(-1),
  loading,
  paymentConfirmed,
  searching,
}).map(([name, build]) => ({
  file: `src/assets/animations/${name}.json`,
  document: build(),
}))
