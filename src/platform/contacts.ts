import { presentContactPickerAsync } from 'expo-contacts/legacy'
import { PermissionsAndroid } from 'react-native'
import { dialog } from '#/platform/dialog'
import { phone } from '#/platform/phone'

/** Lets the customer choose a phone number from his contacts, and returns it as it is written there. */
export async function pickContactNumber(): Promise<string | undefined> {
  if (phone.os === 'android') {
    const answer = await PermissionsAndroid.request('android.permission.READ_CONTACTS')
    if (answer !== 'granted') return undefined
  }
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
