import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import { Icon } from '#/ui/Icon'
import { nameFrom } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, radii, shadows, touchSize } from '#/ui/theme'
import { Wave } from '#/ui/Wave'

/** The points of a route in their order, shown above the map. Each child is a `StopRow`. */
export const RouteCard = ({ children }: { children: ReactNode }) => <View style={styles.card}>{children}</View>

export const nameOfStop = (index: number) => `${t('Stop').trim()} ${index + 1}`

type StopRowProps = {
  /** The name of the point. It is read aloud, and shown until a place is chosen. */
  label: string
  place?: { city: string; address: string }
  /** The last point is drawn as a pin, the others as rings. A line joins them. */
  isFirst?: boolean
  isLast?: boolean
  /** Shows city and address in one line instead of two. */
  isShort?: boolean
  /** Marks the point that the pin on the map stands for. */
  isActive?: boolean
  onPress?: () => void
  /** Buttons at the end of the row. */
  children?: ReactNode
}

export function StopRow({
  label,
  place,
  isFirst = false,
  isLast = false,
  isShort = false,
  isActive = false,
  onPress,
  children,
}: StopRowProps) {
  const content = (
    <>
      <View style={styles.way}>
        <View style={[styles.dashes, isFirst && styles.hidden]} />
        <View style={styles.mark}>
          {isActive && (
            <View style={styles.wave}>
              <Wave size={32} />
            </View>
          )}
          {isLast ? (
            <Icon name="place" size={20} color={colors.PRIMARY_GREEN} />
          ) : (
            <View style={[styles.ring, isFirst && { borderColor: colors.PRIMARY_GREEN }]} />
          )}
        </View>
        <View style={[styles.dashes, isLast && styles.hidden]} />
      </View>
      <View style={[styles.texts, isShort && styles.line]}>
        {place ? (
          <>
            <Text font="medium" color={colors.HEADING} numberOfLines={1}>
              {place.city}
            </Text>
            <Text variant="secondary" numberOfLines={1} style={isShort && { flex: 1 }}>
              {place.address}
            </Text>
          </>
        ) : (
          <Text color={colors.SECONDARY}>{label}</Text>
        )}
      </View>
    </>
  )
  const name = nameFrom(label, place?.city, place?.address)
  return (
    <View style={[styles.row, isShort && styles.short]}>
      {onPress ? (
        <Touchable accessibilityLabel={name} onPress={onPress} style={styles.place}>
          {content}
        </Touchable>
      ) : (
        <View accessible accessibilityLabel={name} style={[styles.place, isShort && styles.short]}>
          {content}
        </View>
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    paddingVertical: 4,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.raised,
  },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', paddingEnd: 12 },
  short: { minHeight: 36 },
  place: {
    flex: 1,
    minHeight: touchSize,
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingStart: edge,
  },
  way: { width: 20, alignSelf: 'stretch', alignItems: 'center' },
  dashes: { flex: 1, width: 0, borderWidth: 0.5, borderStyle: 'dashed', borderColor: colors.MUTED_COLOR },
  hidden: { opacity: 0 },
  mark: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
  wave: { position: 'absolute' },
  ring: { width: 12, height: 12, borderRadius: 6, borderWidth: 3, borderColor: '#A0A0A0' },
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
})
