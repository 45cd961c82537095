import { StyleSheet } from 'react-native'
import type { OrderRecord, Profile } from '#/core/records'
import { t } from '#/core/translations'
import { documentsApi } from '#/documents/api'
import { htmlContentGeneratorOfShipment } from '#/documents/pages/waybill'
import { useSavePdf } from '#/documents/useSavePdf'
import { BusyDots } from '#/ui/BusyDots'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, radii, shadows } from '#/ui/theme'

/** Downloads the waybill of a shipment, to be printed and attached to the boxes. */
export function ShipmentPDFDownloader({ order, profile }: { order: OrderRecord; profile: Profile }) {
  const [isSaving, savePdf] = useSavePdf()

  const generateInvoice = () => {
    const { userID, orderID, invoiceID = orderID } = order
    const html = htmlContentGeneratorOfShipment(order, profile)
    const names = {
      title: `Shipment PDF - ${invoiceID}`,
      text: `Downloading Shipment ${invoiceID}`,
      android: `Shipment - ${invoiceID}`,
      ios: invoiceID,
    }
    void savePdf(() => documentsApi.generateDownloadShipmentPDF({ userID, orderID, html }), names)
  }

  return (
    <Touchable onPress={generateInvoice} style={styles.card}>
      <Text font="medium" color={colors.PRIMARY_GREEN} align="center">
        {t('Click_to_Download_Shipment_Information_Print_it_and_attach_to_Box')}
      </Text>
      {isSaving && <BusyDots />}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 8,
    padding: edge,
    borderWidth: 1,
    borderColor: colors.PRIMARY_GREEN,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.card,
  },
})
