import { Pressable, StyleSheet, Text, View } from 'react-native'
import { show } from '#/platform/overlay'

const names: Record<string, string> = { tel: 'Phone', mailto: 'Mail', sms: 'Messages', whatsapp: 'WhatsApp' }

/** Stands for the phone's app that a link opens: a call, a mail, a message. */
export const showOtherApp = (link: string) => show<void>((done) => <OtherApp link={link} onClose={() => done()} />)

function OtherApp({ link, onClose }: { link: string; onClose: () => void }) {
  const [kind = '', rest = ''] = link.split(/:(.*)/)
  return (
    <View role="dialog" aria-label={names[kind]} style={styles.page}>
      <Text style={styles.kind}>{names[kind]}</Text>
      <Text style={styles.address}>{decodeURIComponent(rest.split('?')[0] ?? '')}</Text>
      <Pressable role="button" onPress={onClose} style={styles.button}>
        <Text style={styles.label}>{kind === 'tel' ? 'End call' : 'Close'}</Text>
      </Pressable>
    </View>
  )
}

const system = { fontFamily: 'system-ui, sans-serif', color: '#fff' }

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
  label: { ...system, fontSize: 16, fontWeight: '600' },
})
