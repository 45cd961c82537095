import { presentContactPickerAsync } from 'expo-contacts/legacy'
import { dialog } from '#/platform/dialog'
import { askAndroid } from '#/platform/permissions'

/** Lets the customer choose a phone number from his contacts, and returns it as it is written there. */
export async function pickContactNumber(): Promise<string | undefined> {
  if (!(await askAndroid('android.permission.READ_CONTACTS'))) return undefined
  const contact = await presentContactPickerAsync()
  const numbers = (contact?.phoneNumbers ?? []).flatMap(({ number }) => number ?? [])
  return numbers.length > 1 ? chooseOne(contact?.name ?? '', numbers) : numbers[0]
}

/** Offers only three numbers, because Android dialogs have at most three buttons. */
const chooseOne = (name: string, numbers: string[]) =>
  new Promise<string>((resolve) =>
    dialog(
      name,
      '',
      numbers.slice(0, 3).map((number) => ({ text: number, onPress: () => resolve(number) })),
    ),
  )
