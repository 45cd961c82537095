import { useEffect, useState } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type Language, language } from '#/core/translations'
import { show } from '#/platform/browser/overlay'
import { systemBold, systemFont } from '#/platform/browser/systemFont'
import { askBySystem } from '#/platform/browser/visits'
import { randomId } from '#/platform/randomId'
import type { ApplePayment, ApplePayRequest } from '#/platform/types'

const words: Record<Language, Record<'cancel' | 'to' | 'pay' | 'processing' | 'done' | 'failed', string>> = {
  en: {
    cancel: 'Cancel',
    to: 'Pay',
    pay: 'Pay with Passcode',
    processing: 'Processing',
    done: 'Done',
    failed: 'Payment Not Completed',
  },
  ara: {
    cancel: 'إلغاء',
    to: 'الدفع إلى',
    pay: 'الدفع باستخدام رمز الدخول',
    processing: 'جارٍ المعالجة',
    done: 'تم',
    failed: 'لم يكتمل الدفع',
  },
  urd: {
    cancel: 'منسوخ کریں',
    to: 'ادائیگی بنام',
    pay: 'پاس کوڈ سے ادائیگی کریں',
    processing: 'کارروائی جاری ہے',
    done: 'مکمل',
    failed: 'ادائیگی مکمل نہیں ہوئی',
  },
}

/** The button to pay appears where the app had its own. It takes no press at first, or a double tap there would pay. */
const openingMs = 500

/** An iPhone gives a payment up that the app has not completed by then. */
const patienceMs = 30_000

/** Opens the payment sheet of the simulated iPhone. It stays open until the app calls `complete`. */
export const payWithSheet = (request: ApplePayRequest) =>
  new Promise<ApplePayment | undefined>((resolve) => {
    const sheet = show<void>((close) => <ApplePaySheet {...request} onPay={resolve} onClose={close} />)
    void askBySystem(sheet).then(() => resolve(undefined))
  })

type ApplePaySheetProps = ApplePayRequest & { onPay: (payment: ApplePayment) => void; onClose: () => void }

function ApplePaySheet({ label, amount, onPay, onClose }: ApplePaySheetProps) {
  const say = words[language()]
  const insets = useSafeAreaInsets()
  const [state, setState] = useState<'asking' | 'processing' | 'success' | 'fail'>('asking')
  const [isOpening, setIsOpening] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setIsOpening(false), openingMs)
    return () => clearTimeout(timer)
  }, [])

  const pay = () => {
    setState('processing')
    const complete: ApplePayment['complete'] = async (result) => {
      if (result) {
        setState(result)
        await new Promise((done) => setTimeout(done, 900))
      }
      onClose()
    }
    setTimeout(() => complete('fail'), patienceMs)
    onPay({ token: newToken(), complete })
  }

  return (
    <View style={styles.scrim}>
      <View role="dialog" aria-label="Apple Pay" style={[styles.sheet, { paddingBottom: Math.max(insets.bottom, 16) }]}>
        <View style={styles.header}>
          <Text style={styles.title}>Apple Pay</Text>
          {state === 'asking' && (
            <Pressable role="button" aria-label={say.cancel} onPress={onClose} hitSlop={7} style={styles.cross}>
              <Text style={styles.crossText}>✕</Text>
            </Pressable>
          )}
        </View>
        <View style={styles.card}>
          <View style={styles.cardPicture}>
            <Text style={styles.cardName}>mada</Text>
          </View>
          <View>
            <Text style={styles.text}>mada Debit</Text>
            <Text style={styles.small}>•••• 4242</Text>
          </View>
        </View>
        <View style={styles.total}>
          <Text style={styles.small}>{`${say.to} ${label}`}</Text>
          <Text style={styles.amount}>SAR {Number(amount).toFixed(2)}</Text>
        </View>
        <View aria-live="polite" style={styles.foot}>
          {state === 'asking' && (
            <Pressable role="button" disabled={isOpening} onPress={pay} style={styles.button}>
              <Text style={styles.buttonText}>{say.pay}</Text>
            </Pressable>
          )}
          {state === 'processing' && (
            <ActivityIndicator size="large" color="#007AFF" accessibilityLabel={say.processing} />
          )}
          {state === 'success' && <Text style={[styles.result, { color: '#007AFF' }]}>✓ {say.done}</Text>}
          {state === 'fail' && <Text style={[styles.result, { color: '#FF3B30' }]}>{say.failed}</Text>}
        </View>
      </View>
    </View>
  )
}

/** Has the form of a real token, but only the local services accept it. */
const newToken = () => ({
  version: 'EC_v1',
  data: random(64),
  signature: random(48),
  header: { ephemeralPublicKey: random(32), publicKeyHash: random(24), transactionId: randomId() },
})

const random = (length: number) => btoa(String.fromCharCode(...crypto.getRandomValues(new Uint8Array(length))))

const system = { ...systemFont, color: '#000' }

const styles = StyleSheet.create({
  scrim: { flex: 1, justifyContent: 'flex-end', backgroundColor: '#00000080' },
  sheet: { padding: 16, gap: 12, borderTopLeftRadius: 14, borderTopRightRadius: 14, backgroundColor: '#F2F2F7' },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 36 },
  title: { ...system, fontSize: 20, ...systemBold },
  cross: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#E1E1E6',
  },
  crossText: { ...system, fontSize: 13, ...systemBold, color: '#6D6D72' },
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, borderRadius: 10, backgroundColor: '#FFF' },
  cardPicture: {
    width: 52,
    height: 34,
    borderRadius: 5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#1F6FB5',
  },
  cardName: { ...system, fontSize: 12, ...systemBold, color: '#FFF' },
  text: { ...system, fontSize: 16 },
  small: { ...system, fontSize: 13, color: '#6D6D72' },
  total: { padding: 14, gap: 2, borderRadius: 10, backgroundColor: '#FFF' },
  amount: { ...system, fontSize: 26, ...systemBold },
  foot: { height: 76, justifyContent: 'center' },
  button: { height: 50, borderRadius: 12, alignItems: 'center', justifyContent: 'center', backgroundColor: '#000' },
  buttonText: { ...system, fontSize: 17, ...systemBold, color: '#FFF' },
  result: { ...system, fontSize: 18, ...systemBold, textAlign: 'center' },
})
