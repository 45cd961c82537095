import { leftToRight, numberExtractor } from '#/core/digits'
import { dialog } from '#/platform/dialog'

/**
 * Returns a contact's number as it is written there. If he has several, the customer chooses one. Android gives the same
 * number once for each app that stores it, each time written in another way.
 */
export function chooseNumber(name: string, numbers: string[]): Promise<string | undefined> {
  const different = [...new Map(numbers.map((number) => [numberExtractor(number)?.slice(-9), number])).values()]
  if (different.length < 2) return Promise.resolve(different[0])
  return new Promise((resolve) =>
    dialog(
      name,
      '',
      // Android dialogs have at most three buttons.
      different.slice(0, 3).map((number) => ({ text: leftToRight(number), onPress: () => resolve(number) })),
    ),
  )
}
