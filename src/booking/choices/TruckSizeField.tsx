import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { TruckField } from '#/booking/choices/TruckField'
import { localized, truckName } from '#/core/language'
import type { SelectedTruckSize, TruckSize } from '#/core/records'
import { t } from '#/core/translations'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors } from '#/ui/theme'

type TruckSizeFieldProps = {
  /** Nothing while the catalogue is on its way. */
  trucks: TruckSize[] | null
  selected: SelectedTruckSize | null
  onSelect: (size: TruckSize) => void
  onOpen?: () => void
  error: boolean
}

/** The truck sizes, three in a row. */
export const TruckSizeField = ({ trucks, selected, onSelect, onOpen, error }: TruckSizeFieldProps) => (
  <TruckField
    label={t('Truck_Size')}
    name={selected ? localized(selected) : undefined}
    logo={selected?.imagePaths.logo}
    error={error}
    onOpen={onOpen}
  >
    {(close) => (
      <View style={styles.content}>
        <Text variant="heading" align="center">
          {t('select_truck_size')}
        </Text>
        {!trucks && <ActivityIndicator color={colors.PRIMARY_GREEN} style={styles.waiting} />}
        <View role="radiogroup" aria-label={t('select_truck_size')} style={styles.grid}>
          {trucks?.map((size) => {
            const isChosen = size.label === selected?.label
            return (
              <Touchable
                key={size.id}
                accessibilityRole="radio"
                accessibilityLabel={truckName(size)}
                aria-checked={isChosen}
                onPress={() => {
                  onSelect(size)
                  close()
                }}
                style={styles.size}
              >
                <View style={[styles.disc, isChosen && styles.chosen]}>
                  <Picture source={size.imagePaths.logo} width={60} height={60} turns />
                </View>
                <Text
                  font={isChosen ? 'medium' : 'regular'}
                  color={isChosen ? colors.PRIMARY_GREEN : '#707070'}
                  align="center"
                  numberOfLines={1}
                >
                  {truckName(size)}
                </Text>
              </Touchable>
            )
          })}
        </View>
      </View>
    )}
  </TruckField>
)

const styles = StyleSheet.create({
  content: { paddingVertical: 16, gap: 12 },
  waiting: { paddingVertical: 24 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  size: { width: '33.33%', alignItems: 'center', gap: 6 },
  disc: {
    width: 76,
    height: 76,
    borderRadius: 38,
    borderWidth: 2,
    borderColor: '#EEEEEE',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#EEEEEE',
  },
  // The trucks are green themselves: the chosen one stands on the tint, inside a green ring.
  chosen: { borderColor: colors.PRIMARY_GREEN, backgroundColor: colors.GREEN_TINT },
})
