import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import { ChoiceField } from '#/ui/form/ChoiceField'
import { fieldName, nameFrom } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Popover } from '#/ui/Popover'

type TruckFieldProps = {
  label: string
  /** The name and the picture of the chosen size or type. */
  name: string | undefined
  logo: string | undefined
  error: boolean
  onOpen?: () => void
  children: (close: () => void) => ReactNode
}

/** The field for the size or for the type of a truck. Its choices open above the field. */
export function TruckField({ label, name, logo, error, onOpen, children }: TruckFieldProps) {
  const window = useWindowDimensions()
  return (
    <Popover
      above
      label={fieldName(nameFrom(label, name), { value: name, error })}
      onOpen={onOpen}
      width={window.width - 40}
      maxHeight={window.height / 2}
      style={styles.field}
      anchor={
        <ChoiceField
          label={label}
          value={name}
          error={error}
          start={name && <Picture source={logo} width={40} height={20} turns />}
          style={name ? styles.withPicture : undefined}
        />
      }
    >
      {children}
    </Popover>
  )
}

const styles = StyleSheet.create({
  field: { flex: 1 },
  withPicture: { paddingHorizontal: 6, gap: 4 },
})
