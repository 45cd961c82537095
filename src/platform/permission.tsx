import { Pressable, StyleSheet, Text, View } from 'react-native'
import { type Language, language } from '#/core/translations'
import { show } from '#/platform/overlay'
import { storage } from '#/platform/storage'

/** The permissions of the phone that the browser plays: each is asked for once, and can be changed in its settings. */

export type Permission = 'location' | 'notifications' | 'contacts' | 'camera' | 'photos'

type Words = Record<Permission | 'yes' | 'no', string>

const words: Record<Language, Words> = {
  en: {
    location: 'Allow Tovrak to access this phone’s location?',
    notifications: 'Allow Tovrak to send you notifications?',
    contacts: 'Allow Tovrak to access your contacts?',
    camera: 'Allow Tovrak to take pictures?',
    photos: 'Allow Tovrak to access your photos?',
    yes: 'Allow',
    no: 'Don’t allow',
  },
  ara: {
    location: 'هل تسمح لتوفراك بالوصول إلى موقع هذا الهاتف؟',
    notifications: 'هل تسمح لتوفراك بإرسال الإشعارات إليك؟',
    contacts: 'هل تسمح لتوفراك بالوصول إلى جهات الاتصال؟',
    camera: 'هل تسمح لتوفراك بالتقاط الصور؟',
    photos: 'هل تسمح لتوفراك بالوصول إلى صورك؟',
    yes: 'سماح',
    no: 'عدم السماح',
  },
  urd: {
    location: 'کیا توفراك کو اس فون کا مقام دیکھنے کی اجازت ہے؟',
    notifications: 'کیا توفراك کو اطلاعات بھیجنے کی اجازت ہے؟',
    contacts: 'کیا توفراك کو آپ کے رابطے دیکھنے کی اجازت ہے؟',
    camera: 'کیا توفراك کو تصویریں لینے کی اجازت ہے؟',
    photos: 'کیا توفراك کو آپ کی تصویریں دیکھنے کی اجازت ہے؟',
    yes: 'اجازت دیں',
    no: 'اجازت نہ دیں',
  },
}

const key = (permission: Permission) => `permission.${permission}`

export const isAllowed = async (permission: Permission) => (await storage.get(key(permission))) === 'yes'
export const allow = (permission: Permission, isOn: boolean) => storage.set(key(permission), isOn ? 'yes' : 'no')

const asking: Partial<Record<Permission, Promise<boolean>>> = {}

export async function ask(permission: Permission): Promise<boolean> {
  const answer = await storage.get(key(permission))
  if (answer) return answer === 'yes'
  asking[permission] ??= show<boolean>((done) => <Question permission={permission} onAnswer={done} />).then(
    async (isYes) => {
      await allow(permission, isYes)
      delete asking[permission]
      return isYes
    },
  )
  return asking[permission]
}

function Question({ permission, onAnswer }: { permission: Permission; onAnswer: (isYes: boolean) => void }) {
  const say = words[language()]
  return (
    <View style={styles.scrim}>
      <View role="alertdialog" aria-label={say[permission]} style={styles.box}>
        <Text style={styles.text}>{say[permission]}</Text>
        <Pressable role="button" onPress={() => onAnswer(true)} style={styles.button}>
          <Text style={styles.label}>{say.yes}</Text>
        </Pressable>
        <Pressable role="button" onPress={() => onAnswer(false)} style={styles.button}>
          <Text style={styles.label}>{say.no}</Text>
        </Pressable>
      </View>
    </View>
  )
}

const system = { fontFamily: 'system-ui, sans-serif' }

const styles = StyleSheet.create({
  scrim: { flex: 1, justifyContent: 'center', alignItems: 'center', backgroundColor: '#00000066' },
  box: { width: 300, padding: 20, gap: 8, borderRadius: 24, backgroundColor: '#F3F6F2' },
  text: { ...system, fontSize: 17, lineHeight: 24, color: '#191C1A', textAlign: 'center', marginBottom: 8 },
  button: { height: 48, borderRadius: 14, alignItems: 'center', justifyContent: 'center', backgroundColor: '#DCEBE1' },
  label: { ...system, fontSize: 15, fontWeight: '600', color: '#0B5A33' },
})
