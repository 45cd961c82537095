import { useRef } from 'react'
import type { TextInput } from 'react-native'
import { useScreenState } from '#/core/screen'
import { acceptText } from '#/core/typing'
import { type Marks, type Rules, validate } from '#/core/validate'

/**
 * A form of text fields that marks those which failed a check. An emptied field holds null. The keyboard leads from
 * field to field as `initial` names them.
 *
 *   const form = useMarkedForm({ name: null, zipCode: null }, { name: ['required'] }, { zipCode: digitsPattern })
 *   <TextField label={t('Name')} {...form.field('name')} />
 *   if (!form.validation()) return …
 */
export function useMarkedForm<Field extends string>(
  initial: Record<Field, string | null>,
  rules: Rules<Record<Field, string | null>>,
  /** What a field takes while one types. */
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
    /** What the fields hold by now. */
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
    /** Marks the fields anew; true says that none failed. Of those that did, the first takes the focus and is seen. */
    validation: ({ takesFocus = true } = {}) => {
      const error = validate(now().values, rules)
      set({ error })
      const first = names.find((name) => name in error)
      if (first && takesFocus) inputs.current[first]?.focus()
      return !first
    },
    /** Puts in what was not typed: of a record, or from the phone's contacts. */
    fill: (filled: { [Name in Field]?: string | null }) => {
      const { values, error } = now()
      const marks = Object.entries(error).filter(([name]) => !(name in filled))
      set({ values: { ...values, ...filled }, error: Object.fromEntries(marks) as typeof error })
    },
    /** Marks a field that a service refused. */
    mark: (name: Field) => set({ error: { ...now().error, [name]: 'refused' } }),
  }
}
