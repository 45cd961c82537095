import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { Keyboard } from 'react-native'
import { whileHere } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import type { OrderRecord } from '#/core/records'
import { onSessionEnd, signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { orderDetailsApi } from '#/orders/api'
import { useTypedOver } from '#/orders/details/useTypedOver'
import { pickDocuments } from '#/platform/documents'
import { pickPicture } from '#/platform/pictures'
import type { FileToSend } from '#/platform/types'

type DriverDocumentsOptions = {
  order: Pick<OrderRecord, 'orderID' | 'userID' | 'invoiceNumber'>
  /** Reads the order again, which has the documents now. */
  onSent: () => unknown
  /** How many documents can be sent at once. Pages with a limit number the files. */
  most?: number
}

/**
 * The notes that were sent as the customer left the page, by order. A note that has not arrived is in its field again when
 * he comes back.
 */
const leftNotes = new Map<string, string>()
onSessionEnd(() => leftNotes.clear())

/**
 * The note and the documents for the drivers. A note that was not sent yet goes along with the documents, or is sent when
 * the customer leaves the page.
 */
export function useDriverDocuments({ order, onSent, most = Number.POSITIVE_INFINITY }: DriverDocumentsOptions) {
  const navigation = useNavigation()
  const { userID, orderID } = order
  const note = useTypedOver(order.invoiceNumber ?? '', leftNotes.get(orderID))
  const [isSendInvoiceNo, runNote] = useBusy()
  const [isSendInvoiceFiles, runFiles] = useBusy()

  /** An emptied note cannot be sent. */
  const hasUnsentNote = () => note.isUnsent() && note.value() !== ''

  const sendInvoiceNumber = async (invoice?: FileToSend[]): Promise<void> => {
    const invoiceNo = note.value()
    const reply = await orderDetailsApi.uploadInvoiceImagesInRequestedOrders({
      userID,
      orderID,
      invoiceNumber: invoiceNo || undefined,
      invoice,
    })
    if (!reply.success) return showError(reply.error)
    note.markSent(invoiceNo)
    // The customer has typed on, and left the page before the answer came.
    if (hasUnsentNote() && !navigation.isFocused()) return sendInvoiceNumber()
    leftNotes.delete(orderID)
    if (invoice) await onSent()
    // If the customer has left the page, he may be typing elsewhere.
    else if (navigation.isFocused()) Keyboard.dismiss()
    DropDownHolder.alert('success', t('Invoice_details_updated_successfully'))
  }

  const sendNote = () => {
    if (!note.value()) return DropDownHolder.alert('warn', t('Enter_Invoice_Number'))
    void runNote(() => sendInvoiceNumber(), showServerIssue)
  }

  const isFocused = useIsFocused()
  const onLeave = useEffectEvent(() => {
    // A sign-out closes the page too, but nothing may be sent after it.
    if (!signedInUser()) return
    if (!hasUnsentNote()) return void leftNotes.delete(orderID)
    leftNotes.set(orderID, note.value())
    if (!isSendInvoiceNo) sendNote()
  })
  useEffect(() => (isFocused ? () => onLeave() : undefined), [isFocused])

  const sendFiles = (files: FileToSend[]) =>
    void runFiles(
      () => sendInvoiceNumber(files),
      async () => {
        showServerIssue()
        // The files may have arrived. Reading the order shows them, so that they are not sent twice.
        await onSent()
      },
    )

  /** Resolves to true once files are chosen, so that the sheet can close. */
  const filePicker = async () => {
    const picked = await whileHere(pickDocuments())
    if (picked === 'failed') {
      showError(t('Please_try_again'))
      return false
    }
    if (picked.length > most) DropDownHolder.alert('warn', t('You_cannot_add_more_then_3_images'))
    if (picked.length === 0 || picked.length > most) return false
    const isNamed = most !== Number.POSITIVE_INFINITY
    sendFiles(picked.map((file, index) => (isNamed ? { ...file, name: nameOf(file, index) } : file)))
    return true
  }

  const openCameraHandler = async () => {
    const photo = await whileHere(pickPicture('camera', { quality: 0.5 }))
    if (photo === 'failed') showError(t('Please_try_again'))
    if (!photo || photo === 'failed') return false
    sendFiles([{ ...photo, name: 'invoice0.jpg' }])
    return true
  }

  return {
    invoiceNo: note.value(),
    setInvoiceNo: note.type,
    isUnsent: note.isUnsent(),
    isSendInvoiceNo,
    isSendInvoiceFiles,
    sendNote,
    filePicker,
    openCameraHandler,
  }
}

/** By the ending of the name the service distinguishes documents from pictures. */
const nameOf = ({ type }: FileToSend, index: number) => `invoice${index}.${type.includes('pdf') ? 'pdf' : 'png'}`
