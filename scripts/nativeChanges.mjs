/** Adds each text after the place that is found in a file of a native project, unless an earlier run has added it. */
export function insert(mod, additions) {
  for (const [place, text] of additions) {
    const before = mod.modResults.contents
    if (before.includes(text)) continue
    mod.modResults.contents = before.replace(place, (found) => found + text)
    if (mod.modResults.contents === before) throw new Error(`${mod.modRequest.modName} has changed: no ${place}`)
  }
  return mod
}
