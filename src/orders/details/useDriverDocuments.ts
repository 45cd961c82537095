import { useState } from 'react'
import { Keyboard } from 'react-native'
import { whileHere } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import type { OrderRecord } from '#/core/records'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { orderDetailsApi } from '#/orders/api'
import { changeOrder } from '#/orders/details/useOrder'
import { pickDocuments } from '#/platform/documents'
import { pickPicture } from '#/platform/pictures'
import type { FileToSend } from '#/platform/types'
import { ignoreDoubleTap } from '#/ui/DoubleTapGuard'

type DriverDocumentsOptions = {
  order: OrderRecord
  reload: () => Promise<void>
  /** How many documents can be sent at once. Pages with a limit number the files. */
  most?: number
}

/** The note and the documents for the drivers. */
export function useDriverDocuments({ order, reload, most = Number.POSITIVE_INFINITY }: DriverDocumentsOptions) {
  const { userID, orderID, invoiceNumber = '' } = order
  /** What the customer has typed over the note that the drivers have. */
  const [typed, setTyped] = useState<string>()
  const invoiceNo = typed ?? invoiceNumber
  const [isSendInvoiceNo, runNote] = useBusy()
  const [isSendInvoiceFiles, runFiles] = useBusy()

  /** Sends the note, with documents or without. */
  const sendInvoiceNumber = async (invoice?: FileToSend[]) => {
    const note = invoiceNo ? { invoiceNumber: invoiceNo } : {}
    const reply = await orderDetailsApi.uploadInvoiceImagesInRequestedOrders({ userID, orderID, ...note, invoice })
    if (!reply.success) return showError(reply.error)
    changeOrder(orderID, (order) => ({ ...order, ...note }))
    // What the customer has typed meanwhile stays.
    setTyped((typed) => (typed === invoiceNo ? undefined : typed))
    if (invoice) await reload()
    DropDownHolder.alert('success', t('Invoice_details_updated_successfully'))
  }

  const sendNote = () => {
    if (!invoiceNo) return DropDownHolder.alert('warn', t('Enter_Invoice_Number'))
    // "DONE" goes once the note is sent. The button beside it must not take the second press of a double tap.
    ignoreDoubleTap()
    Keyboard.dismiss()
    void runNote(() => sendInvoiceNumber(), showServerIssue)
  }

  const sendFiles = (invoice: FileToSend[]) =>
    runFiles(
      () => sendInvoiceNumber(invoice),
      async () => {
        showServerIssue()
        // The files may have arrived. Reading the order shows them, so that they are not sent twice.
        await reload()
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
    void sendFiles(picked.map((file, index) => (isNamed ? { ...file, name: nameOf(file, index) } : file)))
    return true
  }

  const openCameraHandler = async () => {
    const photo = await whileHere(pickPicture('camera', { quality: 0.5 }))
    if (photo === 'failed') showError(t('Please_try_again'))
    if (!photo || photo === 'failed') return false
    void sendFiles([{ ...photo, name: 'invoice0.jpg' }])
    return true
  }

  return {
    invoiceNo,
    setInvoiceNo: setTyped,
    isUnsent: typed !== undefined,
    isSendInvoiceNo,
    isSendInvoiceFiles,
    sendNote,
    filePicker,
    openCameraHandler,
  }
}

/** By the ending of the name the service distinguishes documents from pictures. */
const nameOf = ({ type }: FileToSend, index: number) => `invoice${index}.${type.includes('pdf') ? 'pdf' : 'png'}`
