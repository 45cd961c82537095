import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import largeBox from '#/assets/images/largeBox.png'
import mediumBox from '#/assets/images/mediumBox.png'
import smallBox from '#/assets/images/smallBox.png'
import { t, tText } from '#/core/translations'
import { packetTypes } from '#/express/tables'
import { Card } from '#/ui/Card'
import { nameFrom } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** One size of box with its largest measures. `children` show the number of boxes. */
export function BoxRow({ size, children }: { size: string; children: ReactNode }) {
  const box = packetTypes.find(({ value }) => value === size)
  return (
    <Card style={styles.card}>
      <Row>
        <Picture
          source={size === 'small' ? smallBox : size === 'medium' ? mediumBox : largeBox}
          width={40}
          height={30}
        />
        <View style={styles.texts}>
          <Text variant="heading" style={{ textTransform: 'capitalize' }}>
            {tText(size)}
          </Text>
          <Text variant="secondary">{t('Maximum_box_dimensions')}</Text>
        </View>
        {children}
      </Row>
      <Row gap={12} style={styles.measures}>
        <Measure label={t('Length')} text={box?.length} />
        <Measure label={t('Width')} text={box?.width} />
        <Measure label={t('Height')} text={box?.height} />
      </Row>
    </Card>
  )
}

const Measure = ({ label, text }: { label: string; text?: string }) => (
  <View accessible accessibilityLabel={nameFrom(label, text)}>
    <Text variant="hint">{label}</Text>
    <Text variant="label" color={colors.HEADING}>
      {text}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  card: { gap: 2, paddingVertical: 8, paddingHorizontal: 12 },
  texts: { flex: 1, gap: 2 },
  /** The measures stand below the name of the box, beside its picture. */
  measures: { marginStart: 48 },
})
