import { useContext, useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import type { OrderRecord } from '#/core/records'
import { useHandlers } from '#/core/screen'
import { t } from '#/core/translations'
import { AttachedDocuments } from '#/orders/details/AttachedDocuments'
import { PageButton } from '#/orders/details/DetailsPage'
import { useDriverDocuments } from '#/orders/details/useDriverDocuments'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { keepFocus } from '#/ui/focus'
import { Icon } from '#/ui/Icon'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { TextField } from '#/ui/TextField'
import { Touchable } from '#/ui/Touchable'
import { colors, fieldHeight, radii } from '#/ui/theme'

type DriverDocumentsProps = {
  order: OrderRecord
  /** Reads the order again, which shows the documents that were sent. */
  reload: () => Promise<void>
  most?: number
  /** For a trip: a comment in a single line instead of a note. */
  isComment?: boolean
}

/** A note and documents that the customer sends to the drivers. */
export function DriverDocuments({ order, reload, most, isComment = false }: DriverDocumentsProps) {
  const documents = useDriverDocuments({ order, reload, most })
  const [sheet, setSheet] = useState<'choice' | 'review'>()
  const [hasFocus, setHasFocus] = useState(false)
  const addresses = Object.values(order.imagePaths ?? {})
  const label = t(isComment ? 'Add_Comment_to_Driver' : 'Write_note_driver')
  const closeSheet = () => setSheet(undefined)
  const choose = (pick: () => Promise<boolean>) => async () => {
    if (await pick()) closeSheet()
  }

  // On small phones, a button below the field would be out of view while the customer writes.
  const showButton = useContext(PageButton)
  const { sendNote } = useHandlers({ sendNote: documents.sendNote })
  const canSend = hasFocus || documents.isUnsent
  const isSending = documents.isSendInvoiceNo
  useEffect(() => {
    if (!canSend) return
    showButton(
      <View {...keepFocus}>
        <FullButton text={t('DONE')} loading={isSending} onPress={sendNote} />
      </View>,
    )
    return () => showButton(undefined)
  }, [canSend, isSending, sendNote, showButton])

  return (
    <Card style={{ gap: 12 }}>
      <Text variant="heading" align="center">
        {t(isComment ? 'Add_Comments' : 'Write_note_driver')}
      </Text>
      {isComment && <Text variant="label">{label}</Text>}
      <View style={[styles.row, isComment && styles.line]}>
        <TextField
          multiline={!isComment}
          accessibilityLabel={label}
          placeholder={t(isComment ? 'Comment' : 'Example_request')}
          value={documents.invoiceNo}
          onChangeText={documents.setInvoiceNo}
          onSubmitEditing={sendNote}
          onFocus={() => setHasFocus(true)}
          onBlur={() => {
            setHasFocus(false)
            // An emptied note cannot be sent: the drivers still have the old one.
            if (!documents.invoiceNo) documents.setInvoiceNo(undefined)
          }}
          style={[styles.note, isComment && styles.line]}
        />
        <Touchable
          accessibilityLabel={addresses.length > 0 ? t('Invoice') : t('Upload_PDF_Image')}
          disabled={documents.isSendInvoiceFiles}
          onPress={() => setSheet(addresses.length > 0 ? 'review' : 'choice')}
          style={styles.tile}
        >
          {documents.isSendInvoiceFiles ? (
            <ActivityIndicator color={colors.PRIMARY_GREEN} />
          ) : (
            <Icon name={addresses.length > 0 ? 'visibility' : 'file-upload'} size={28} color={colors.PRIMARY_GREEN} />
          )}
        </Touchable>
      </View>

      <Sheet open={sheet === 'choice'} onClose={closeSheet} label={t('Upload_PDF_Image')}>
        <Choice text={t('Upload_PDF_Image')} onPress={choose(documents.filePicker)} />
        <Choice text={t('Camera')} onPress={choose(documents.openCameraHandler)} />
      </Sheet>
      <AttachedDocuments open={sheet === 'review'} onClose={closeSheet} addresses={addresses} />
    </Card>
  )
}

const Choice = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <View style={styles.choice}>
    <TextButton text={text} onPress={onPress} />
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, minHeight: 120 },
  note: { flex: 1, minHeight: 120 },
  line: { minHeight: fieldHeight },
  tile: {
    width: 96,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.PRIMARY_GREEN,
    borderRadius: radii.control,
  },
  choice: { paddingVertical: 4, borderBottomWidth: 1, borderBottomColor: colors.LINE },
})
