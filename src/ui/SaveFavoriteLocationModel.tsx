import { useEffect, useRef, useState } from 'react'
import { StyleSheet, type TextInput, View } from 'react-native'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Sheet } from '#/ui/Sheet'
import { TextField } from '#/ui/TextField'

type SaveFavoriteLocationModelProps = {
  isVisible: boolean
  onClose: () => void
  /** Gets the name as typed, which is never empty. The sheet closes without waiting for a result. */
  onSave: (text: string) => void
  headerTitle: string
  labelName: string
}

/** A sheet that asks for a name. */
export function SaveFavoriteLocationModel({
  isVisible,
  onClose,
  onSave,
  headerTitle,
  labelName,
}: SaveFavoriteLocationModelProps) {
  return (
    <Sheet open={isVisible} onClose={onClose} title={headerTitle}>
      <NameForm
        label={labelName}
        onSave={(text) => {
          onSave(text)
          onClose()
        }}
      />
    </Sheet>
  )
}

/** A component of its own, so that it is empty each time the sheet opens. */
function NameForm({ label, onSave }: { label: string; onSave: (text: string) => void }) {
  const [name, setName] = useState('')
  const field = useRef<TextInput>(null)

  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), 200)
    return () => clearTimeout(timer)
  }, [])

  return (
    <View style={styles.form}>
      <TextField
        ref={field}
        label={label}
        autoCapitalize="sentences"
        value={name}
        onChangeText={setName}
        onSubmitEditing={() => name && onSave(name)}
      />
      <FullButton
        text={t('Save').toUpperCase()}
        disabled={!name}
        onPress={() => onSave(name)}
        style={styles.save}
        textProps={{ size: 18, rtl: { size: 18, font: 'bold' } }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  form: { gap: 16, paddingTop: 8, paddingBottom: 8 },
  save: { width: '100%', height: 50, borderRadius: 8 },
})
