import { useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { systemBold, systemFont } from '#/platform/browser/systemFont'
import { isRightToLeft } from '#/platform/direction'
import { phone } from '#/platform/phone'
import type { DialogButton } from '#/platform/types'

/** The system's alert, in the looks of Android and of the iPhone. */

type DialogBoxProps = {
  title: string
  message: string
  buttons: DialogButton[]
  onPress: (button: DialogButton) => void
}

export function DialogBox({ title, message, buttons, onPress }: DialogBoxProps) {
  const look = phone.os === 'ios' ? ios : android
  const box = useRef<View>(null)
  useEffect(() => box.current?.focus(), [])
  return (
    <View style={styles.scrim}>
      <View ref={box} role="alertdialog" aria-modal aria-label={title} tabIndex={-1} style={[styles.box, look.box]}>
        <Text style={look.title}>{title}</Text>
        {message !== '' && <Text style={look.message}>{message}</Text>}
        <View style={look.buttons}>
          {buttons.map((button) => (
            <Pressable key={button.text} role="button" onPress={() => onPress(button)} style={look.button}>
              <Text style={look.label}>{button.text}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  scrim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000066' },
  box: { outlineStyle: 'solid', outlineWidth: 0 },
})

const system = systemFont

/** Aligns texts by the direction of the app, also those in another language. */
const side = { textAlign: isRightToLeft() ? ('right' as const) : ('left' as const) }

const android = StyleSheet.create({
  box: { width: 312, padding: 24, paddingBottom: 12, gap: 14, borderRadius: 28, backgroundColor: '#F3F6F2' },
  title: { ...system, ...side, fontSize: 20, lineHeight: 28, color: '#191C1A' },
  message: { ...system, ...side, fontSize: 14, lineHeight: 21, color: '#414942' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 4 },
  button: { minHeight: 44, minWidth: 56, justifyContent: 'center', alignItems: 'center', paddingHorizontal: 12 },
  label: { ...system, fontSize: 14, ...systemBold, color: '#0B7A44' },
})

const ios = StyleSheet.create({
  box: { width: 272, paddingTop: 20, borderRadius: 14, backgroundColor: '#F9F9F9F2', overflow: 'hidden' },
  title: {
    ...system,
    fontSize: 17,
    ...systemBold,
    lineHeight: 22,
    color: '#000',
    textAlign: 'center',
    paddingHorizontal: 16,
  },
  message: {
    ...system,
    fontSize: 13,
    lineHeight: 18,
    color: '#000',
    textAlign: 'center',
    paddingHorizontal: 16,
    paddingTop: 4,
  },
  buttons: { flexDirection: 'row', marginTop: 20, borderTopWidth: 0.5, borderTopColor: '#3C3C434A' },
  button: {
    flex: 1,
    height: 44,
    justifyContent: 'center',
    alignItems: 'center',
    borderStartWidth: 0.5,
    borderStartColor: '#3C3C434A',
  },
  label: { ...system, fontSize: 17, color: '#007AFF' },
})
