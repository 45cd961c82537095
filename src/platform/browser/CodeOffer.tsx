import { useEffect, useState, useSyncExternalStore } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { language } from '#/core/translations'
import { offerCode, offeredCode, onOfferedCode } from '#/platform/browser/phoneLine'
import { systemBold, systemFont } from '#/platform/browser/systemFont'

const labels = { en: 'From Messages', ara: 'من الرسائل', urd: 'پیغامات سے' }

/** A bar with the code of the newest text message, which iPhones show above the keyboard of a code field. */
export function CodeOffer() {
  const { bottom } = useSafeAreaInsets()
  const code = useSyncExternalStore(onOfferedCode, offeredCode)
  const [field, setField] = useState<HTMLInputElement>()

  useEffect(() => {
    const look = () => {
      const focused = document.activeElement
      const isForCode = focused instanceof HTMLInputElement && focused.autocomplete === 'one-time-code'
      setField(isForCode ? focused : undefined)
    }
    // Pressing a button takes the focus from the field. The bar stays until the click, or the button would move away.
    const lookAtField = ({ target }: Event) => target instanceof HTMLInputElement && look()
    look()
    document.addEventListener('focusin', lookAtField)
    document.addEventListener('click', look, true)
    document.addEventListener('keyup', look, true)
    return () => {
      document.removeEventListener('focusin', lookAtField)
      document.removeEventListener('click', look, true)
      document.removeEventListener('keyup', look, true)
    }
  }, [])
  // A field that leaves together with its sheet loses the focus without an event. Its code has then been used.
  useEffect(() => {
    if (!field) return
    const watch = new ResizeObserver(() => {
      if (field.isConnected) return
      setField(undefined)
      offerCode(undefined)
    })
    watch.observe(field)
    return () => watch.disconnect()
  }, [field])

  if (!code || !field) return null

  const fillIn = () => {
    // React only notices a value that is set by the element's own setter.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, code)
    field.dispatchEvent(new Event('input', { bubbles: true }))
    offerCode(undefined)
  }

  return (
    <Pressable role="button" onPress={fillIn} {...keepsFocus} style={[styles.bar, { paddingBottom: bottom + 6 }]}>
      <Text style={styles.label}>{labels[language()]}</Text>
      <Text style={styles.code}>{code}</Text>
    </Pressable>
  )
}

/** Keeps the focus in the field when the bar is pressed. */
const keepsFocus = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() }

const system = { ...systemFont, color: '#111' }

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    paddingTop: 6,
    backgroundColor: '#D1D4DA',
  },
  label: { ...system, fontSize: 12, opacity: 0.7 },
  code: { ...system, fontSize: 18, ...systemBold },
})
