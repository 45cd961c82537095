import { Pressable, StyleSheet, Text, View } from 'react-native'
import { type Language, language } from '#/core/translations'
import { show } from '#/platform/browser/overlay'
import { systemBold, systemFont } from '#/platform/browser/systemFont'

const words: Record<Language, Record<string, string>> = {
  en: { tel: 'Phone', mailto: 'Mail', sms: 'Messages', whatsapp: 'WhatsApp', endCall: 'End call', close: 'Close' },
  ara: {
    tel: 'الهاتف',
    mailto: 'البريد',
    sms: 'الرسائل',
    whatsapp: 'واتساب',
    endCall: 'إنهاء المكالمة',
    close: 'إغلاق',
  },
  urd: { tel: 'فون', mailto: 'میل', sms: 'پیغامات', whatsapp: 'واٹس ایپ', endCall: 'کال ختم کریں', close: 'بند کریں' },
}

/** Simulates the app that the phone opens for a call, a mail or a message. */
export const showOtherApp = (link: string) => show<void>((done) => <OtherApp link={link} onClose={() => done()} />)

function OtherApp({ link, onClose }: { link: string; onClose: () => void }) {
  const say = words[language()]
  const { protocol, pathname } = new URL(link)
  const kind = protocol.slice(0, -1)
  return (
    <View role="dialog" aria-label={say[kind]} style={styles.page}>
      <Text style={styles.kind}>{say[kind]}</Text>
      <Text style={styles.address}>{pathname}</Text>
      <Pressable role="button" onPress={onClose} style={styles.button}>
        <Text style={styles.label}>{kind === 'tel' ? say.endCall : say.close}</Text>
      </Pressable>
    </View>
  )
}

const system = { ...systemFont, color: '#fff' }

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: 120, gap: 12, backgroundColor: '#1B2420' },
  kind: { ...system, fontSize: 15, opacity: 0.7 },
  address: { ...system, fontSize: 26, textAlign: 'center', paddingHorizontal: 24 },
  button: {
    marginTop: 'auto',
    marginBottom: 64,
    minWidth: 140,
    height: 52,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#E14729',
  },
  label: { ...system, fontSize: 16, ...systemBold },
})
