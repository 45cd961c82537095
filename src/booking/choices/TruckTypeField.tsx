import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native'
import { keptTogether } from '#/core/digits'
import { truckName } from '#/core/language'
import type { TruckType } from '#/core/records'
import { t } from '#/core/translations'
import { ChoiceField } from '#/ui/form/ChoiceField'
import { Icon } from '#/ui/Icon'
import { Picture } from '#/ui/Picture'
import { Popover } from '#/ui/Popover'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors } from '#/ui/theme'

type TruckTypeFieldProps = {
  /** Types belong to a size. */
  isSizeChosen: boolean
  truckTypes: TruckType[] | null
  selected: TruckType | null
  onSelect: (type: TruckType) => void
  onOpen?: () => void
  error: boolean
}

/** Opens the types of the chosen truck size, one in a row, above the field. */
export function TruckTypeField({ isSizeChosen, truckTypes, selected, onSelect, onOpen, error }: TruckTypeFieldProps) {
  const window = useWindowDimensions()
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
      {(close) => {
        if (!isSizeChosen) {
          return (
            <Text align="center" style={styles.waiting}>
              {t('Please_select_truck_size')}
            </Text>
          )
        }
        if (!truckTypes) return <ActivityIndicator color={colors.PRIMARY_GREEN} style={styles.waiting} />
        return (
          <View role="radiogroup" aria-label={t('Truck_Type')}>
            {truckTypes.map((type) => (
              <Touchable
                key={type.id}
                accessibilityRole="radio"
                accessibilityLabel={truckName(type)}
                aria-checked={type === selected}
                onPress={() => {
                  onSelect(type)
                  close()
                }}
                style={styles.type}
              >
                <Picture source={type.imagePaths.logo} width={60} height={32} turns />
                <View style={styles.texts}>
                  <Text color={colors.HEADING}>{`${truckName(type)}\u00a0( ${keptTogether(type.maximumLoad)} )`}</Text>
                  <Text variant="secondary">{`${t('Size')} ${keptTogether(type.size)}`}</Text>
                </View>
                {type === selected && <Icon name="check-circle" size={20} color={colors.PRIMARY_GREEN} />}
              </Touchable>
            ))}
          </View>
        )
      }}
    </Popover>
  )
}

const styles = StyleSheet.create({
  field: { flex: 1 },
  withPicture: { paddingHorizontal: 6, gap: 4 },
  waiting: { padding: 24 },
  type: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.LINE,
  },
  texts: { flex: 1, gap: 2 },
})
