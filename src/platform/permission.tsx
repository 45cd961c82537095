import { Pressable, StyleSheet, Text, View } from 'react-native'
import { show } from '#/platform/overlay'
import { storage } from '#/platform/storage'

/** The permissions of the phone that the browser plays: each is asked for once, and can be changed in its settings. */

export type Permission = 'location' | 'notifications' | 'contacts' | 'camera' | 'photos'

const questions: Record<Permission, string> = {
  location: 'Allow Tovrak to access this phone’s location?',
  notifications: 'Allow Tovrak to send you notifications?',
  contacts: 'Allow Tovrak to access your contacts?',
  camera: 'Allow Tovrak to take pictures?',
  photos: 'Allow Tovrak to access your photos?',
}

const key = (permission: Permission) => `permission.${permission}`

export const isAllowed = async (permission: Permission) => (await storage.get(key(permission))) === 'yes'
export const allow = (permission: Permission, isOn: boolean) => storage.set(key(permission), isOn ? 'yes' : 'no')

const asking: Partial<Record<Permission, Promise<boolean>>> = {}

export async function ask(permission: Permission): Promise<boolean> {
  const answer = await storage.get(key(permission))
  if (answer) return answer === 'yes'
  asking[permission] ??= show<boolean>((done) => <Question text={questions[permission]} onAnswer={done} />).then(
    async (isYes) => {
      await allow(permission, isYes)
      delete asking[permission]
      return isYes
    },
  )
  return asking[permission]
}

function Question({ text, onAnswer }: { text: string; onAnswer: (isYes: boolean) => void }) {
  return (
    <View style={styles.scrim}>
      <View role="alertdialog" aria-label={text} style={styles.box}>
        <Text style={styles.text}>{text}</Text>
        <Pressable role="button" onPress={() => onAnswer(true)} style={styles.button}>
          <Text style={styles.label}>Allow</Text>
        </Pressable>
        <Pressable role="button" onPress={() => onAnswer(false)} style={styles.button}>
          <Text style={styles.label}>Don’t allow</Text>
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
