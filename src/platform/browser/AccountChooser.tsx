import { Pressable, StyleSheet, Text, View } from 'react-native'
import { type Language, language } from '#/core/translations'
import { show } from '#/platform/browser/overlay'
import { systemBold, systemFont } from '#/platform/browser/systemFont'
import type { GoogleAccount } from '#/platform/types'

const accounts: GoogleAccount[] = [
  { name: 'Salman Al Harbi', email: 'salman.harbi@example.com' },
  { name: 'Reem Al Otaibi', email: 'reem.otaibi@example.com' },
]

const words: Record<Language, { choose: string; purpose: string }> = {
  en: { choose: 'Choose an account', purpose: 'to continue to Tovrak' },
  ara: { choose: 'اختيار حساب', purpose: 'للمتابعة إلى توفراك' },
  urd: { choose: 'اکاؤنٹ منتخب کریں', purpose: 'توفراک پر جاری رکھنے کے لیے' },
}

/** Shows the Google accounts of the simulated phone. Undefined if the customer presses outside. */
export const chooseAccount = () =>
  show<GoogleAccount | undefined>((done) => (
    <View style={styles.scrim}>
      <Pressable aria-hidden tabIndex={-1} onPress={() => done(undefined)} style={StyleSheet.absoluteFill} />
      <View role="dialog" aria-label={words[language()].choose} style={styles.box}>
        <Text style={styles.title}>{words[language()].choose}</Text>
        <Text style={styles.text}>{words[language()].purpose}</Text>
        {accounts.map((account) => (
          <Pressable key={account.email} role="button" onPress={() => done(account)} style={styles.account}>
            <View style={styles.letter}>
              <Text style={styles.letterText}>{account.name?.[0]}</Text>
            </View>
            <View>
              <Text style={styles.name}>{account.name}</Text>
              <Text style={styles.text}>{account.email}</Text>
            </View>
          </Pressable>
        ))}
      </View>
    </View>
  ))

const system = { ...systemFont, color: '#1F1F1F' }

const styles = StyleSheet.create({
  scrim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000066' },
  box: { width: 320, padding: 20, borderRadius: 20, backgroundColor: '#fff' },
  title: { ...system, fontSize: 20, textAlign: 'center' },
  text: { ...system, fontSize: 13, color: '#5F6368', textAlign: 'center' },
  account: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 60, marginTop: 8 },
  letter: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#3F6FBF',
  },
  letterText: { ...system, fontSize: 16, color: '#fff' },
  name: { ...system, alignSelf: 'flex-start', fontSize: 14, ...systemBold },
})
