import { StyleSheet, View } from 'react-native'
import labour from '#/assets/images/labour.png'
import { t } from '#/core/translations'
import { Switch } from '#/ui/form/Switch'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { colors, radii } from '#/ui/theme'

/** Adds workers who load and unload the truck. */
export const HelperSwitch = ({ on, onPress }: { on: boolean; onPress: () => void }) => (
  <View style={styles.row}>
    <Picture source={labour} width={28} height={28} />
    <View style={styles.texts}>
      <View style={styles.title}>
        <Text font="medium" color={colors.HEADING}>
          {t('Include_Helper')}
        </Text>
        <Text size={10} font="medium" color={colors.WHITE_COLOR} style={styles.badge}>
          {t('New')}
        </Text>
      </View>
      <Text variant="secondary">{t('Workers_for_Loading_and_Unloading')}</Text>
    </View>
    <Switch label={t('Include_Helper')} on={on} onPress={onPress} />
  </View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 8,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
  },
  texts: { flex: 1, gap: 2 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  badge: { flexShrink: 0, paddingHorizontal: 6, borderRadius: 4, backgroundColor: '#F86060', overflow: 'hidden' },
})
