// Writes Lottie documents: layers, keyframes, and shapes taken from SVG drawings.

const fixed = (value) => Number(value.toFixed(2))
export const still = (k) => ({ a: 0, k })

const curves = {
  linear: { o: { x: 0.33, y: 0.33 }, i: { x: 0.67, y: 0.67 } },
  ease: { o: { x: 0.4, y: 0 }, i: { x: 0.2, y: 1 } },
  spring: { o: { x: 0.3, y: 0 }, i: { x: 0.3, y: 1.5 } },
}

// Keyframes as [frame, value, curve towards the next].
export const moving = (...frames) => ({
  a: 1,
  k: frames.map(([t, value, curve = 'ease'], index) => {
    const s = [value].flat()
    return index === frames.length - 1 ? { t, s } : { t, s, ...curves[curve] }
  }),
})

// The cubic outline of an SVG path: one shape for each contour.
function contours(d) {
  const tokens = d.match(/[a-z]|-?(?:\d+\.?\d*|\.\d+)/gi)
  const shapes = []
  let shape
  let point = [0, 0]
  let index = 0
  let command
  const number = () => Number(tokens[index++])
  const curveTo = (first, second, end) => {
    const last = shape.v.length - 1
    shape.o[last] = [first[0] - shape.v[last][0], first[1] - shape.v[last][1]]
    shape.v.push(end)
    shape.i.push([second[0] - end[0], second[1] - end[1]])
    shape.o.push([0, 0])
    point = end
  }
  while (index < tokens.length) {
    if (/[a-z]/i.test(tokens[index])) command = tokens[index++]
    const from = command === command.toLowerCase() ? point : [0, 0]
    const pair = () => [from[0] + number(), from[1] + number()]
    switch (command.toUpperCase()) {
      case 'M':
        point = pair()
        shape = { c: false, v: [point], i: [[0, 0]], o: [[0, 0]] }
        shapes.push(shape)
        command = command === 'm' ? 'l' : 'L'
        break
      case 'L': {
        const end = pair()
        curveTo(point, end, end)
        break
      }
      case 'H': {
        const end = [from[0] + number(), point[1]]
        curveTo(point, end, end)
        break
      }
      case 'V': {
        const end = [point[0], from[1] + number()]
        curveTo(point, end, end)
        break
      }
      case 'C':
        curveTo(pair(), pair(), pair())
        break
      case 'Q': {
        const middle = pair()
        const end = pair()
        const towards = ([x, y]) => [x + ((middle[0] - x) * 2) / 3, y + ((middle[1] - y) * 2) / 3]
        curveTo(towards(point), towards(end), end)
        break
      }
      case 'Z':
        shape.c = true
        point = shape.v[0]
        break
      default:
        throw new Error(`The path command ${command} is not known here`)
    }
  }
  for (const one of shapes) for (const side of ['v', 'i', 'o']) one[side] = one[side].map((pair) => pair.map(fixed))
  return shapes.map((k) => ({ ty: 'sh', ks: still(k) }))
}

function paint(text) {
  if (text.startsWith('#')) {
    const [r, g, b] = text.match(/\w\w/g).map((part) => fixed(Number.parseInt(part, 16) / 255))
    return { c: still([r, g, b, 1]), o: still(100) }
  }
  const [r, g, b, alpha] = text.match(/[\d.]+/g).map(Number)
  return { c: still([fixed(r / 255), fixed(g / 255), fixed(b / 255), 1]), o: still(alpha * 100) }
}

export const place = ({ p = [0, 0], a = [0, 0], s = [100, 100], r = 0, o = 100 } = {}) =>
  Object.fromEntries(
    Object.entries({ p, a, s, r, o }).map(([key, value]) => [key, value.a === undefined ? still(value) : value]),
  )

export const group = (items, transform) => ({ ty: 'gr', it: [...items, { ty: 'tr', ...place(transform) }] })

// The rectangles, circles, paths and moved groups of a drawing; the last one drawn lies on top.
export function shapes(svg) {
  const found = []
  const moves = [[0, 0]]
  for (const [, tag, body] of svg.matchAll(/<(\/?\w+)([^>]*)>/g)) {
    const attribute = Object.fromEntries(
      [...body.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value]) => [name, value]),
    )
    const value = (name) => Number(attribute[name] ?? 0)
    const outer = moves.at(-1)
    if (tag === 'g') {
      const [x, y] = attribute.transform
        .match(/translate\(([^)]*)\)/)[1]
        .split(' ')
        .map(Number)
      moves.push([outer[0] + x, outer[1] + y])
      continue
    }
    if (tag === '/g') {
      moves.pop()
      continue
    }
    const outline = {
      rect: () => {
        const size = [value('width'), value('height')]
        return [
          {
            ty: 'rc',
            p: still([fixed(value('x') + size[0] / 2), fixed(value('y') + size[1] / 2)]),
            s: still(size),
            r: still(value('rx')),
          },
        ]
      },
      circle: () => [
        { ty: 'el', p: still([value('cx'), value('cy')]), s: still([fixed(value('r') * 2), fixed(value('r') * 2)]) },
      ],
      path: () => contours(attribute.d),
    }[tag]()
    if (attribute.stroke)
      outline.push({ ty: 'st', ...paint(attribute.stroke), w: still(value('stroke-width')), lc: 2, lj: 2 })
    if (attribute.fill && attribute.fill !== 'none') outline.push({ ty: 'fl', ...paint(attribute.fill), r: 1 })
    found.unshift(group(outline, { p: outer }))
  }
  return found
}

// A document of `length` frames; layers are given from the back to the front. A layer with
// `parent` moves with the layer of that name.
export function animation({ width, height, rate, length, layers }) {
  const order = layers.toReversed()
  const number = (name) => order.findIndex((layer) => layer.name === name) + 1
  return {
    v: '5.5.2',
    fr: rate,
    ip: 0,
    op: length,
    w: width,
    h: height,
    ddd: 0,
    assets: [],
    layers: order.map(({ name, parent, from = 0, until = length, items, ...transform }, index) => ({
      ddd: 0,
      ind: index + 1,
      ty: 4,
      nm: name,
      ...(parent && { parent: number(parent) }),
      sr: 1,
      ks: place(transform),
      ao: 0,
      shapes: items,
      ip: from,
      op: until,
      st: 0,
      bm: 0,
    })),
  }
}
