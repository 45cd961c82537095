import { StyleSheet, View } from 'react-native'
import { localized } from '#/core/language'
import type { LocalizedName } from '#/core/records'
import { t } from '#/core/translations'
import { Text } from '#/ui/Text'
import { colors, radii } from '#/ui/theme'

/** The topic or the reason that the customer has chosen. */
export const Subject = ({ subject }: { subject: LocalizedName }) => (
  <View style={{ gap: 6 }}>
    <Text variant="label">{t('Subject')}</Text>
    <View style={styles.box}>
      <Text variant="row">{localized(subject)}</Text>
    </View>
  </View>
)

const styles = StyleSheet.create({
  box: {
    padding: 12,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
  },
})
