type Values = Record<string, unknown>
type Rule<V> = 'required' | ((value: never, values: V) => string | undefined | null | false | 0)

/** The rules of a form: one for each field, or a list of which the first message counts. */
export type Rules<V extends Values> = { [Field in keyof V]?: Rule<V> | Rule<V>[] }
export type Marks<V extends Values> = { [Field in keyof V]?: string }

/** Returns the message of each field that breaks a rule, or an empty record for a valid form. */
export function validate<V extends Values>(values: V = {} as V, rules: Rules<V> = {}): Marks<V> {
  const marks: Marks<V> = {}
  for (const field in values) {
    const entry = rules[field]
    // "required" counts only inside a list: alone it checks nothing.
    const list = Array.isArray(entry) ? entry : typeof entry === 'function' ? [entry] : []
    for (const rule of list) {
      const message = typeof rule === 'function' ? rule(values[field] as never, values) : required(rule, values[field])
      if (message) {
        marks[field] = message
        break
      }
    }
  }
  return marks
}

const required = (rule: string, value: unknown) => (rule === 'required' && !value ? 'Required' : undefined)
