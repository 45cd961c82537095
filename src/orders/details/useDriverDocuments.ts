import { whileHere } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import type { OrderRecord } from '#/core/records'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { orderDetailsApi } from '#/orders/api'
import { useDriverNote } from '#/orders/details/useDriverNote'
import { pickDocuments } from '#/platform/documents'
import { pickPicture } from '#/platform/pictures'
import type { FileToSend } from '#/platform/types'

type DriverDocumentsOptions = {
  order: OrderRecord
  reload: () => Promise<void>
  /** How many documents can be sent at once. Pages with a limit number the files. */
  most?: number
}

/** The note and the documents for the drivers. A note that was not sent yet is sent as the customer adds documents. */
export function useDriverDocuments({ order, reload, most = Number.POSITIVE_INFINITY }: DriverDocumentsOptions) {
  const { sendTyped, ...note } = useDriverNote(order)
  const [isSendInvoiceFiles, runFiles] = useBusy()

  const sendFiles = (invoice: FileToSend[]) => {
    // The note goes by itself: a slow upload could bring it after a newer one.
    sendTyped()
    const { userID, orderID } = order
    void runFiles(
      async () => {
        const reply = await orderDetailsApi.uploadInvoiceImagesInRequestedOrders({ userID, orderID, invoice })
        if (!reply.success) return showError(reply.error)
        await reload()
        DropDownHolder.alert('success', t('Invoice_details_updated_successfully'))
      },
      async () => {
        showServerIssue()
        // The files may have arrived. Reading the order shows them, so that they are not sent twice.
        await reload()
      },
    )
  }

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

  return { ...note, isSendInvoiceFiles, filePicker, openCameraHandler }
}

/** By the ending of the name the service distinguishes documents from pictures. */
const nameOf = ({ type }: FileToSend, index: number) => `invoice${index}.${type.includes('pdf') ? 'pdf' : 'png'}`
