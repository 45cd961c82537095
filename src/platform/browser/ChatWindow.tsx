import { useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, TextInput, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { show } from '#/platform/browser/overlay'
import { systemBold, systemFont } from '#/platform/browser/systemFont'
import { isRightToLeft } from '#/platform/direction'
import { phone } from '#/platform/phone'
import type { ChatSettings } from '#/platform/types'

/** Opens a simulated support chat with automatic answers. `onOpen` receives a function that closes it. */
export const showChat = (settings: ChatSettings, onOpen: (close: () => void) => void) =>
  show<void>((done) => {
    onOpen(done)
    return <ChatWindow {...settings} onClose={() => done()} />
  })

type Line = { isMine: boolean; text: string }

/** The messages are stored, and stay after a restart until `forgetLines` removes them. */
const place = `${phone.os}.chat`
const written = (): Line[] => JSON.parse(localStorage.getItem(place) ?? '[]')
export const forgetLines = () => localStorage.removeItem(place)

type Words = {
  title: string
  hello: (name: string) => string
  thanks: string
  write: string
  send: string
  close: string
}

const words: Record<string, Words> = {
  en: {
    title: 'Tovrak support',
    hello: (name) => `Hello${name && ` ${name}`}, how can we help you?`,
    thanks: 'Thank you. A colleague will answer you here shortly.',
    write: 'Write a message',
    send: 'Send',
    close: 'Close the chat',
  },
  ar: {
    title: 'دعم توفراك',
    hello: (name) => `مرحباً${name && ` ${name}`}، كيف يمكننا مساعدتك؟`,
    thanks: 'شكراً لك. سيرد عليك أحد زملائنا هنا بعد قليل.',
    write: 'اكتب رسالة',
    send: 'إرسال',
    close: 'إغلاق المحادثة',
  },
  urd: {
    title: 'توفراك سپورٹ',
    hello: (name) => `السلام علیکم${name && ` ${name}`}، ہم آپ کی کیا مدد کر سکتے ہیں؟`,
    thanks: 'شکریہ۔ ہمارا ساتھی جلد ہی یہاں جواب دے گا۔',
    write: 'پیغام لکھیں',
    send: 'بھیجیں',
    close: 'چیٹ بند کریں',
  },
}

function ChatWindow({ themeColor, language, visitor, onClose }: ChatSettings & { onClose: () => void }) {
  const insets = useSafeAreaInsets()
  const say = words[language] ?? (words.en as Words)
  const [lines, setLines] = useState([{ isMine: false, text: say.hello(visitor.name) }, ...written()])
  const [text, setText] = useState('')
  const list = useRef<ScrollView>(null)
  const side = { writingDirection: 'auto' as const }

  const send = () => {
    if (text.trim() === '') return
    const added = [
      { isMine: true, text },
      { isMine: false, text: say.thanks },
    ]
    localStorage.setItem(place, JSON.stringify([...written(), ...added]))
    setLines([...lines, ...added])
    setText('')
  }

  return (
    <View role="dialog" aria-label={say.title} style={styles.window}>
      <View style={[styles.bar, { paddingTop: insets.top + 8, backgroundColor: themeColor }]}>
        <Text style={[styles.title, side]}>{say.title}</Text>
        <Pressable role="button" aria-label={say.close} onPress={onClose} style={styles.close}>
          <Text style={styles.title}>✕</Text>
        </Pressable>
      </View>
      <ScrollView
        ref={list}
        contentContainerStyle={styles.lines}
        onContentSizeChange={() => list.current?.scrollToEnd()}
      >
        {lines.map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: lines are only ever added at the end
          <View key={index} style={[styles.line, line.isMine && styles.mine]}>
            <Text style={[styles.text, side]}>{line.text}</Text>
          </View>
        ))}
      </ScrollView>
      <View style={[styles.foot, { paddingBottom: Math.max(insets.bottom, 12) }]}>
        <TextInput
          aria-label={say.write}
          placeholder={say.write}
          placeholderTextColor="#8A938E"
          value={text}
          onChangeText={setText}
          onSubmitEditing={send}
          style={styles.input}
        />
        <Pressable role="button" onPress={send} style={[styles.send, { backgroundColor: themeColor }]}>
          <Text style={styles.sendText}>{say.send}</Text>
        </Pressable>
      </View>
    </View>
  )
}

const system = systemFont

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: '#F6F8F6' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
  title: { ...system, fontSize: 17, ...systemBold, color: '#fff' },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  lines: { padding: 16, gap: 10 },
  line: { alignSelf: 'flex-start', maxWidth: '80%', padding: 12, borderRadius: 14, backgroundColor: '#fff' },
  mine: { alignSelf: 'flex-end', backgroundColor: '#D8F0E3' },
  text: { ...system, fontSize: 15, lineHeight: 21, color: '#23302A' },
  foot: { flexDirection: 'row', gap: 8, padding: 12, backgroundColor: '#fff' },
  input: {
    ...system,
    flex: 1,
    height: 44,
    paddingHorizontal: 14,
    borderRadius: 22,
    backgroundColor: '#F0F3F1',
    fontSize: 15,
    writingDirection: isRightToLeft() ? 'rtl' : 'ltr',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  send: { height: 44, paddingHorizontal: 18, borderRadius: 22, justifyContent: 'center' },
  sendText: { ...system, fontSize: 15, ...systemBold, color: '#fff' },
})
