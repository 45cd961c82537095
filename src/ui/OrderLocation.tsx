import { StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import { isRightToLeft } from '#/platform/direction'
import { Icon } from '#/ui/Icon'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type OrderLocationProps = {
  /** The label: "Start", or "Stop" with a number. */
  locationPoint: string
  orderArea: string
  address?: string
  /** The last point of the route, drawn as a pin without a line to the next one. */
  isStop?: boolean
  /** No further points are known yet, so no line is drawn. */
  isAlone?: boolean
  /** Shown at the end of the row. */
  end?: string
}

/** One point of an order's route. */
export function OrderLocation({
  locationPoint,
  orderArea,
  address,
  isStop = false,
  isAlone = false,
  end,
}: OrderLocationProps) {
  return (
    <View style={styles.row}>
      <Text
        variant="secondary"
        maxFontSizeMultiplier={1.1}
        style={[styles.label, { width: isRightToLeft() ? 48 : 42 }]}
      >
        {locationPoint}
      </Text>
      {isStop ? (
        <View style={styles.pin}>
          <Icon name="place" size={17} color={colors.PRIMARY_GREEN} />
        </View>
      ) : (
        <View style={styles.way}>
          <View style={[styles.ring, { borderColor: locationPoint === t('Start') ? '#F95F5F' : '#A0A0A0' }]} />
          {!isAlone && <View style={styles.connector} />}
        </View>
      )}
      <View style={[styles.place, !isStop && { paddingBottom: 8 }]}>
        <Text font="medium" color={colors.HEADING}>
          {orderArea}
        </Text>
        {address ? <Text variant="secondary">{address}</Text> : null}
      </View>
      {end && (
        <Text variant="secondary" style={styles.end}>
          {end}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  label: { marginTop: 2 },
  pin: { width: 17, marginTop: 2 },
  way: { width: 17, alignItems: 'center', paddingTop: 5 },
  ring: { width: 8, height: 8, borderWidth: 2, borderRadius: 4, backgroundColor: colors.WHITE_COLOR },
  connector: { flex: 1, marginBottom: -5, borderStartWidth: 0.5, borderStyle: 'dashed', borderColor: '#dedede' },
  place: { flex: 1, marginStart: 4 },
  end: { alignSelf: 'flex-end', marginStart: 12 },
})
