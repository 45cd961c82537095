import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type Language, language } from '#/core/translations'
import { show } from '#/platform/browser/overlay'
import { systemBold, systemFont } from '#/platform/browser/systemFont'

const words: Record<Language, { title: string; cancel: string }> = {
  en: { title: 'Contacts', cancel: 'Cancel' },
  ara: { title: 'جهات الاتصال', cancel: 'إلغاء' },
  urd: { title: 'رابطے', cancel: 'منسوخ کریں' },
}

const contacts = [
  { name: 'Abdullah Al Qahtani', numbers: ['+966 50 123 4567', '0501234567'] },
  { name: 'Fahad Warehouse', numbers: ['0551234567', '+966 55 123 4567', '+966 11 465 0000'] },
  { name: 'Huda Al Zahrani', numbers: ['+966 54 555 0119'] },
  { name: 'Imran Khan', numbers: ['00966 56 222 3344'] },
  { name: 'Noura Al Shehri', numbers: ['053 987 6543'] },
  { name: 'Yousef Al Ghamdi', numbers: ['+966 59 800 1122'] },
  { name: 'مستودع الدمام', numbers: ['٠٥٠٧٦٥٤٣٢١'] },
]
type Contact = (typeof contacts)[number]

/** Opens the contacts of the simulated phone. Undefined if the customer cancels. */
export const chooseContact = () => show<Contact | undefined>((done) => <ContactList onChoose={done} />)

function ContactList({ onChoose }: { onChoose: (contact: Contact | undefined) => void }) {
  const insets = useSafeAreaInsets()
  const say = words[language()]
  return (
    <View role="dialog" aria-label={say.title} style={[styles.page, { paddingTop: insets.top + 8 }]}>
      <View style={styles.header}>
        <Text style={styles.title}>{say.title}</Text>
        <Pressable role="button" onPress={() => onChoose(undefined)} style={styles.cancel}>
          <Text style={styles.link}>{say.cancel}</Text>
        </Pressable>
      </View>
      <ScrollView>
        {contacts.map((contact) => (
          <Pressable key={contact.name} role="button" onPress={() => onChoose(contact)} style={styles.contact}>
            <View style={styles.letter}>
              <Text style={styles.letterText}>{contact.name[0]}</Text>
            </View>
            <View>
              <Text style={styles.name}>{contact.name}</Text>
              <Text style={styles.number}>{contact.numbers[0]}</Text>
            </View>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  )
}

const system = { ...systemFont, color: '#191C1A' }

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FFF' },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 16 },
  title: { ...system, fontSize: 24, ...systemBold },
  cancel: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 8 },
  link: { ...system, fontSize: 16, color: '#0B7A44' },
  contact: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 68, paddingHorizontal: 16 },
  letter: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#DCEBE1',
  },
  letterText: { ...system, fontSize: 17, color: '#0B5A33' },
  name: { ...system, fontSize: 16 },
  number: { ...system, fontSize: 14, color: '#5C665F', writingDirection: 'ltr' },
})
