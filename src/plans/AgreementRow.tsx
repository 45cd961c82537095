import { ActivityIndicator, StyleSheet } from 'react-native'
import download from '#/assets/images/download.png'
import { t } from '#/core/translations'
import { Card } from '#/ui/Card'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, touchSize } from '#/ui/theme'

type AgreementRowProps = { isDownloading: boolean; onPress: () => void }

/** The papers of a plan, to be saved on the phone. */
export const AgreementRow = ({ isDownloading, onPress }: AgreementRowProps) => (
  <Card style={styles.card}>
    <Text color={colors.HEADING} style={{ flex: 1 }}>
      {t('Download_agreement_and_invoice')}
    </Text>
    <Touchable accessibilityLabel={t('Download_agreement_and_invoice')} onPress={onPress} style={styles.button}>
      {isDownloading ? (
        <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />
      ) : (
        <Picture source={download} width={32} height={32} />
      )}
    </Touchable>
  </Card>
)

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8, paddingHorizontal: edge },
  button: { width: touchSize, height: touchSize, alignItems: 'center', justifyContent: 'center' },
})
