import { StyleSheet, View } from 'react-native'
import { CatalogueLoader } from '#/booking/choices/CatalogueLoader'
import { TruckField } from '#/booking/choices/TruckField'
import { getTrucks } from '#/booking/loaders'
import { localized, truckName } from '#/core/language'
import type { SelectedTruckSize, TruckSize } from '#/core/records'
import { t } from '#/core/translations'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc } from '#/ui/theme'
import { useIsLow } from '#/ui/useIsLow'

type TruckSizeFieldProps = {
  /** Null until the catalogue is loaded. */
  trucks: TruckSize[] | null
  selected: SelectedTruckSize | null
  onSelect: (size: TruckSize) => void
  onOpen?: () => void
  error: boolean
}

/** Chooses a truck size. Three sizes stand in a row. */
export function TruckSizeField({ trucks, selected, onSelect, onOpen, error }: TruckSizeFieldProps) {
  /** A low screen gets smaller pictures, so that both rows are visible with their names. */
  const isLow = useIsLow()
  return (
    <TruckField
      label={t('Truck_Size')}
      name={selected ? localized(selected) : undefined}
      logo={selected?.imagePaths.logo}
      error={error}
      onOpen={onOpen}
    >
      {(close) => (
        <View style={[styles.content, isLow && styles.tight]}>
          <Text variant="heading" align="center">
            {t('select_truck_size')}
          </Text>
          {!trucks && <CatalogueLoader load={getTrucks} />}
          <View role="radiogroup" aria-label={t('select_truck_size')} style={styles.grid}>
            {trucks?.map((truck) => {
              const isChosen = truck.label === selected?.label
              return (
                <Touchable
                  key={truck.id}
                  accessibilityRole="radio"
                  accessibilityLabel={truckName(truck)}
                  aria-checked={isChosen}
                  onPress={() => {
                    onSelect(truck)
                    close()
                  }}
                  style={styles.size}
                >
                  <View style={[styles.disc, isLow && styles.smallDisc, isChosen && styles.chosen]}>
                    <Picture source={truck.imagePaths.logo} width={60} height={60} turns />
                  </View>
                  <Text
                    font={isChosen ? 'medium' : 'regular'}
                    color={isChosen ? colors.PRIMARY_GREEN : '#707070'}
                    align="center"
                    numberOfLines={1}
                  >
                    {truckName(truck)}
                  </Text>
                </Touchable>
              )
            })}
          </View>
        </View>
      )}
    </TruckField>
  )
}

const styles = StyleSheet.create({
  content: { paddingVertical: 16, gap: 12 },
  tight: { paddingVertical: 12, gap: 8 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  size: { width: '33.33%', alignItems: 'center', gap: 6 },
  disc: { ...disc(76), borderWidth: 2, borderColor: '#EEEEEE', backgroundColor: '#EEEEEE' },
  smallDisc: { width: 66, height: 66 },
  // The trucks are green too, so the chosen one gets a light background inside a green ring.
  chosen: { borderColor: colors.PRIMARY_GREEN, backgroundColor: colors.GREEN_TINT },
})
