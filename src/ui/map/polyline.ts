import type { Position } from '#/platform/types'

/** Decodes a line of the directions service: each number is the difference to the previous one, in groups of 5 bits. */
export function decodePolyline(text: string): Position[] {
  const at = [0, 0] as [number, number]
  const line: Position[] = []
  let [value, shift, axis] = [0, 0, 0]
  for (const letter of text) {
    const bits = letter.charCodeAt(0) - 63
    value |= (bits & 31) << shift
    shift += 5
    if (bits >= 32) continue
    at[axis] = (at[axis] ?? 0) + (value & 1 ? ~(value >> 1) : value >> 1)
    if (axis === 1) line.push({ latitude: at[0] / 1e5, longitude: at[1] / 1e5 })
    ;[value, shift, axis] = [0, 0, 1 - axis]
  }
  return line
}
