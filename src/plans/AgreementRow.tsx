import { ActivityIndicator, StyleSheet } from 'react-native'
import download from '#/assets/images/download.png'
import type { ApiReply } from '#/core/client'
import { t } from '#/core/translations'
import { useSavePdf } from '#/documents/useSavePdf'
import { Card } from '#/ui/Card'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, touchSize } from '#/ui/theme'

type AgreementRowProps = {
  /** The number of the contract or package. */
  id: string
  ask: () => Promise<ApiReply<{ url: string }>>
}

/** Saves the agreement and the invoice of a plan on the phone, as a PDF. */
export function AgreementRow({ id, ask }: AgreementRowProps) {
  const [isSaving, savePdf] = useSavePdf()
  const label = t('Download_agreement_and_invoice')

  const downloadAgreement = () => {
    const names = { title: id, text: `Downloading Invoice No. ${id}`, android: `${Date.now()}${id}`, ios: id }
    void savePdf(ask, names)
  }

  return (
    <Card style={styles.card}>
      <Text color={colors.HEADING} style={{ flex: 1 }}>
        {label}
      </Text>
      <Touchable accessibilityLabel={label} onPress={downloadAgreement} style={styles.button}>
        {isSaving ? (
          <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />
        ) : (
          <Picture source={download} width={32} height={32} />
        )}
      </Touchable>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8, paddingHorizontal: edge },
  button: { width: touchSize, height: touchSize, marginEnd: -12, alignItems: 'center', justifyContent: 'center' },
})
