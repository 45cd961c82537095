import { StyleSheet, View } from 'react-native'
import truck from '#/assets/images/book_now_image_n.png'
import { t } from '#/core/translations'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, radii, shadows } from '#/ui/theme'

/** The wide card that opens the booking form. */
export const BookNowCard = ({ onPress }: { onPress: () => void }) => (
  <Touchable onPress={onPress} style={[styles.card, styles.wide]}>
    <View style={styles.text}>
      <Title>{t('Book_Now')}</Title>
      <Text variant="secondary">{t('Book_truck_ransport_your_goods_directly')}</Text>
    </View>
    <Picture source={truck} width={120} height={50} turns />
  </Touchable>
)

type ServiceCardProps = { title: string; text: string; image: number; onPress: () => void }

export const ServiceCard = ({ title, text, image, onPress }: ServiceCardProps) => (
  <Touchable onPress={onPress} style={[styles.card, styles.half]}>
    <Picture source={image} width={48} height={48} />
    <View>
      <Title>{title}</Title>
      <Text variant="secondary" numberOfLines={2}>
        {text}
      </Text>
    </View>
  </Touchable>
)

const Title = ({ children }: { children: string }) => (
  <Text size={16} font="medium" rtl={{ size: 20, font: 'bold' }} color={colors.HEADING}>
    {children}
  </Text>
)

const styles = StyleSheet.create({
  card: { backgroundColor: colors.WHITE_COLOR, borderRadius: radii.card, boxShadow: shadows.card },
  wide: { flexDirection: 'row', alignItems: 'center', gap: 12, marginHorizontal: edge, padding: 12, minHeight: 96 },
  text: { flex: 1, gap: 4 },
  half: { flex: 1, minHeight: 150, padding: 12, gap: 8 },
})
