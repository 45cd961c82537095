import { ActivityIndicator, View } from 'react-native'
import { TruckRow } from '#/booking/choices/TruckRow'
import { keptTogether } from '#/core/digits'
import { truckName } from '#/core/language'
import type { TruckType } from '#/core/records'
import { t } from '#/core/translations'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type TruckTypesProps = {
  /** Whether a truck size is selected. The types depend on it. */
  isSizeChosen: boolean
  truckTypes: TruckType[] | null
  selected: TruckType | null
  onSelect: (type: TruckType) => void
}

/** The types of the selected truck size, one in a row. */
export function TruckTypes({ isSizeChosen, truckTypes, selected, onSelect }: TruckTypesProps) {
  if (!isSizeChosen) {
    return (
      <Text align="center" style={{ padding: 24 }}>
        {t('Please_select_truck_size')}
      </Text>
    )
  }
  if (!truckTypes) return <ActivityIndicator color={colors.PRIMARY_GREEN} style={{ padding: 24 }} />
  return (
    <View role="radiogroup" aria-label={t('Truck_Type')}>
      {truckTypes.map((type) => (
        <TruckRow
          key={type.id}
          name={truckName(type)}
          logo={type.imagePaths.logo}
          load={keptTogether(type.maximumLoad)}
          size={type.size && `${t('Size')} ${keptTogether(type.size)}`}
          isChosen={type === selected}
          onPress={() => onSelect(type)}
        />
      ))}
    </View>
  )
}
