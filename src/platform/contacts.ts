import { presentContactPickerAsync } from 'expo-contacts/legacy'
import { PermissionsAndroid } from 'react-native'
import { dialog } from '#/platform/dialog'
import { phone } from '#/platform/phone'

/** A number of one person in the phone's contacts, as it is written there. */
export async function pickContactNumber(): Promise<string | undefined> {
  if (phone.os === 'android') {
    const answer = await PermissionsAndroid.request('android.permission.READ_CONTACTS')
    if (answer !== 'granted') return undefined
  }
  const contact = await presentContactPickerAsync()
  const numbers = (contact?.phoneNumbers ?? []).flatMap(({ number }) => number ?? [])
  return numbers.length > 1 ? chooseOne(contact?.name ?? '', numbers) : numbers[0]
}

/** An Android dialog has room for three buttons. */
const chooseOne = (name: string, numbers: string[]) =>
  new Promise<string>((resolve) =>
    dialog(
      name,
      '',
      numbers.slice(0, 3).map((number) => ({ text: number, onPress: () => resolve(number) })),
    ),
  )
