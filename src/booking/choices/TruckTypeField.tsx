import type { ComponentProps } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import { TruckTypes } from '#/booking/choices/TruckTypes'
import { truckName } from '#/core/language'
import { t } from '#/core/translations'
import { ChoiceField } from '#/ui/form/ChoiceField'
import { Picture } from '#/ui/Picture'
import { Popover } from '#/ui/Popover'

type TruckTypeFieldProps = ComponentProps<typeof TruckTypes> & { onOpen?: () => void; error: boolean }

/** Opens the types of the chosen truck size above the field. */
export function TruckTypeField({ onOpen, error, onSelect, ...types }: TruckTypeFieldProps) {
  const window = useWindowDimensions()
  const { selected } = types
  const name = selected ? truckName(selected) : undefined
  return (
    <Popover
      above
      label={name ? `${t('Truck_Type')}, ${name}` : t('Truck_Type')}
      onOpen={onOpen}
      width={window.width - 40}
      maxHeight={window.height / 2}
      style={styles.field}
      anchor={
        <ChoiceField
          label={t('Truck_Type')}
          value={name}
          error={error}
          start={selected && <Picture source={selected.imagePaths.logo} width={40} height={20} turns />}
          style={selected && styles.withPicture}
        />
      }
    >
      {(close) => (
        <TruckTypes
          {...types}
          onSelect={(type) => {
            onSelect(type)
            close()
          }}
        />
      )}
    </Popover>
  )
}

const styles = StyleSheet.create({
  field: { flex: 1 },
  withPicture: { paddingHorizontal: 6, gap: 4 },
})
