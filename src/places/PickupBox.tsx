import { StyleSheet, View } from 'react-native'
import type { LocationEntry } from '#/core/records'
import { t } from '#/core/translations'
import { SaveFavoriteLocationBtn } from '#/ui/SaveFavoriteLocationBtn'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, radii, shadows } from '#/ui/theme'
import { Wave } from '#/ui/Wave'

type PickupBoxProps = {
  pickup: LocationEntry | undefined
  onPress: () => void
  isSaving: boolean
  onSave: () => void
}

/** Where the truck goes; a press opens the place search. */
export const PickupBox = ({ pickup, onPress, isSaving, onSave }: PickupBoxProps) => (
  <View style={styles.box}>
    <Touchable
      accessibilityLabel={pickup ? `${t('Pickup_Location')}, ${pickup.city}` : t('Select_Pickup_Location')}
      onPress={onPress}
      style={styles.place}
    >
      {pickup ? <View style={styles.ring} /> : <Wave size={35} />}
      {pickup ? (
        <View style={styles.texts}>
          <Text size={14} font="medium" rtl={{ size: 16, font: 'bold' }} color={colors.HEADING} numberOfLines={1}>
            {pickup.city}
          </Text>
          <Text variant="secondary" numberOfLines={1}>
            {pickup.address}
          </Text>
        </View>
      ) : (
        <Text size={15} rtl={{ size: 16 }} color={colors.SECONDARY} style={styles.texts}>
          {t('Select_Pickup_Location')}
        </Text>
      )}
    </Touchable>
    {pickup && <SaveFavoriteLocationBtn isLoading={isSaving} onSavePress={onSave} />}
  </View>
)

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    paddingEnd: 12,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.raised,
  },
  place: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 60, paddingStart: edge },
  ring: { width: 14, height: 14, borderRadius: 7, borderWidth: 4, borderColor: colors.PRIMARY_GREEN },
  texts: { flex: 1, gap: 2 },
})
