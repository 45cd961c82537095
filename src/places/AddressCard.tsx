import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { t } from '#/core/translations'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { Text } from '#/ui/Text'
import { colors, edge } from '#/ui/theme'

type AddressCardProps = ComponentProps<typeof FullButton> & {
  address: string | undefined
  /** Stands over the card. */
  above?: ReactNode
}

/** The address under the pin of a map, at the foot of the screen, with a button that takes it. */
export function AddressCard({ address, above, ...button }: AddressCardProps) {
  const insets = useSafeAreaInsets()
  return (
    <View pointerEvents="box-none" style={[styles.foot, { bottom: Math.max(insets.bottom, edge) }]}>
      {above}
      <Card style={{ gap: 4 }}>
        <Text variant="label">{t('Address')}</Text>
        <Text color={colors.HEADING} numberOfLines={2} style={styles.lines}>
          {address}
        </Text>
        <FullButton {...button} />
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  foot: { position: 'absolute', start: edge, end: edge, gap: 12 },
  lines: { minHeight: 40, marginBottom: 8 },
})
