import type { ComponentProps } from 'react'
import { TruckField } from '#/booking/choices/TruckField'
import { TruckTypes } from '#/booking/choices/TruckTypes'
import { truckName } from '#/core/language'
import { t } from '#/core/translations'

type TruckTypeFieldProps = ComponentProps<typeof TruckTypes> & { onOpen?: () => void; error: boolean }

/** Chooses one of the types of the selected truck size. */
export const TruckTypeField = ({ onOpen, error, onSelect, ...types }: TruckTypeFieldProps) => (
  <TruckField
    label={t('Truck_Type')}
    name={types.selected ? truckName(types.selected) : undefined}
    logo={types.selected?.imagePaths.logo}
    error={error}
    onOpen={onOpen}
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
  </TruckField>
)
