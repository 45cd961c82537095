import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Switch, Text, View } from 'react-native'
import { type Language, language } from '#/core/translations'
import { show } from '#/platform/browser/overlay'
import { allow, isAllowed, type Permission } from '#/platform/browser/permission'
import { systemBold, systemFont } from '#/platform/browser/systemFont'
import { phone } from '#/platform/phone'

const permissions: Permission[] = ['location', 'notifications', 'contacts', 'camera']
if (phone.os === 'ios') permissions.push('tracking')

const words: Record<Language, Record<Permission | 'settings' | 'back', string>> = {
  en: {
    settings: 'Settings',
    location: 'Location',
    notifications: 'Notifications',
    contacts: 'Contacts',
    camera: 'Camera',
    tracking: 'Tracking',
    back: 'Back to Tovrak',
  },
  ara: {
    settings: 'الإعدادات',
    location: 'الموقع',
    notifications: 'الإشعارات',
    contacts: 'جهات الاتصال',
    camera: 'الكاميرا',
    tracking: 'التتبع',
    back: 'العودة إلى توفراك',
  },
  urd: {
    settings: 'ترتیبات',
    location: 'لوکیشن',
    notifications: 'اطلاعات',
    contacts: 'رابطے',
    camera: 'کیمرا',
    tracking: 'ٹریکنگ',
    back: 'توفراک پر واپس جائیں',
  },
}

/** The simulated phone's settings page for the app's permissions. */
export const showSettings = () => show<void>((done) => <PhoneSettings onClose={() => done()} />)

function PhoneSettings({ onClose }: { onClose: () => void }) {
  const say = words[language()]
  const [allowed, setAllowed] = useState<Partial<Record<Permission, boolean>>>({})
  useEffect(() => {
    for (const permission of permissions) {
      void isAllowed(permission).then((isOn) => setAllowed((others) => ({ ...others, [permission]: isOn })))
    }
  }, [])

  const change = (permission: Permission, isOn: boolean) => {
    setAllowed({ ...allowed, [permission]: isOn })
    void allow(permission, isOn)
  }

  return (
    <View role="dialog" aria-label={say.settings} style={styles.page}>
      <Text style={styles.title}>Tovrak</Text>
      {permissions.map((permission) => (
        <View key={permission} style={styles.row}>
          <Text style={styles.text}>{say[permission]}</Text>
          <Switch
            aria-label={say[permission]}
            value={allowed[permission] ?? false}
            onValueChange={(isOn) => change(permission, isOn)}
          />
        </View>
      ))}
      <Pressable role="button" onPress={onClose} style={styles.button}>
        <Text style={styles.label}>{say.back}</Text>
      </Pressable>
    </View>
  )
}

const system = { ...systemFont, color: '#191C1A' }

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 64, paddingHorizontal: 20, gap: 4, backgroundColor: '#F3F6F2' },
  title: { ...system, alignSelf: 'flex-start', fontSize: 28, marginBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 56 },
  text: { ...system, fontSize: 16 },
  button: {
    height: 52,
    marginTop: 24,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#DCEBE1',
  },
  label: { ...system, fontSize: 15, ...systemBold },
})
