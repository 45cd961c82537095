import { View } from 'react-native'
import { CatalogueLoader } from '#/booking/choices/CatalogueLoader'
import { TruckRow } from '#/booking/choices/TruckRow'
import { TruckTypes } from '#/booking/choices/TruckTypes'
import { getTrucks } from '#/booking/loaders'
import { truckName } from '#/core/language'
import type { TruckSize, TruckType } from '#/core/records'
import { t } from '#/core/translations'
import { Sheet } from '#/ui/Sheet'

type SizeSheetProps = {
  open: boolean
  onClose: () => void
  /** Null until the catalogue is loaded. */
  trucks: TruckSize[] | null
  selected: TruckSize | null
  onSelect: (size: TruckSize) => void
}

export const TruckSizeSheet = ({ trucks, selected, onSelect, ...sheet }: SizeSheetProps) => (
  <Sheet {...sheet} title={t('select_truck_size')}>
    {trucks ? (
      <View role="radiogroup" aria-label={t('Truck_Size')}>
        {trucks.map((size) => (
          <TruckRow
            key={size.name}
            name={truckName(size)}
            logo={size.imagePaths.logo}
            isChosen={size.name === selected?.name}
            onPress={() => onSelect(size)}
          />
        ))}
      </View>
    ) : (
      <CatalogueLoader load={getTrucks} />
    )}
  </Sheet>
)

type TypeSheetProps = {
  open: boolean
  onClose: () => void
  size: TruckSize | null
  selected: TruckType | null
  onSelect: (type: TruckType) => void
}

export const TruckTypeSheet = ({ size, selected, onSelect, ...sheet }: TypeSheetProps) => (
  <Sheet {...sheet} title={t('select_truck_type')}>
    <TruckTypes isSizeChosen={!!size} truckTypes={size?.truckDetails ?? null} selected={selected} onSelect={onSelect} />
  </Sheet>
)
