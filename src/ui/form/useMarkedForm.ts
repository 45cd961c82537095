import { useRef } from 'react'
import type { TextInput } from 'react-native'
import { useScreenState } from '#/core/screen'
import { acceptText } from '#/core/typing'
import { type Marks, type Rules, validate } from '#/core/validate'

/**
 * A form of text fields that marks invalid ones. An empty field holds null. The keyboard's "next" key moves through the
 * fields in the order of `initial`.
 *
 *   const form = useMarkedForm({ name: null, zipCode: null }, { name: ['required'] }, { zipCode: digitsPattern })
 *   <TextField label={t('Name')} {...form.field('name')} />
 *   if (!form.validation()) return …
 */
export function useMarkedForm<Field extends string>(
  initial: Record<Field, string | null>,
  rules: Rules<Record<Field, string | null>>,
  /** A field ignores changes that do not match its pattern. */
  patterns: { [Name in Field]?: RegExp } = {},
) {
  const [{ values, error }, set, now] = useScreenState({
    values: initial,
    error: {} as Marks<Record<Field, string | null>>,
  })

  const inputs = useRef<{ [Name in Field]?: TextInput | null }>({})
  const names = Object.keys(initial) as Field[]

  const changeHandler = (name: Field, text: string) => {
    const { values } = now()
    set({ values: { ...values, [name]: acceptText(values[name], text, patterns[name]) } })
  }

  return {
    /** The newest values. */
    values: () => now().values,
    field: (name: Field) => {
      const next = names[names.indexOf(name) + 1]
      return {
        value: values[name] ?? '',
        error: name in error,
        onChangeText: (text: string) => changeHandler(name, text),
        ref: (input: TextInput | null) => {
          inputs.current[name] = input
        },
        ...(next && {
          returnKeyType: 'next' as const,
          submitBehavior: 'submit' as const,
          onSubmitEditing: () => inputs.current[next]?.focus(),
        }),
      }
    },
    /** Checks and marks all fields, and focuses the first invalid one. Returns true if all are valid. */
    validation: ({ takesFocus = true } = {}) => {
      const error = validate(now().values, rules)
      set({ error })
      const first = names.find((name) => name in error)
      if (first && takesFocus) inputs.current[first]?.focus()
      return !first
    },
    /** Sets fields from a record or from the phone's contacts, and removes their marks. */
    fill: (filled: { [Name in Field]?: string | null }) => {
      const { values, error } = now()
      const marks = Object.entries(error).filter(([name]) => !(name in filled))
      set({ values: { ...values, ...filled }, error: Object.fromEntries(marks) as typeof error })
    },
    /** Marks a field whose value a service has refused. */
    mark: (name: Field) => set({ error: { ...now().error, [name]: 'refused' } }),
  }
}
