import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { Keyboard } from 'react-native'
import { whileHere } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import type { OrderRecord } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { onSessionEnd, signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { orderDetailsApi } from '#/orders/api'
import type { OrderPage } from '#/orders/details/useOrder'
import { onAppState } from '#/platform/app'
import { pickDocuments } from '#/platform/documents'
import { pickPicture } from '#/platform/pictures'
import type { FileToSend } from '#/platform/types'

type DriverDocumentsOptions = {
  order: Pick<OrderRecord, 'orderID' | 'userID' | 'invoiceNumber'>
  page: OrderPage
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
 * the customer leaves the page or the app.
 */
export function useDriverDocuments({ order, page, most = Number.POSITIVE_INFINITY }: DriverDocumentsOptions) {
  const navigation = useNavigation()
  const { userID, orderID, invoiceNumber = '' } = order
  const [{ typed }, set, now] = useScreenState({
    /** What the customer has typed over the note that the drivers have. */
    typed: leftNotes.get(orderID),
  })
  const invoiceNo = typed ?? invoiceNumber
  const [isSendInvoiceNo, runNote] = useBusy()
  const [isSendInvoiceFiles, runFiles] = useBusy()
  const isSending = isSendInvoiceNo || isSendInvoiceFiles

  // Once the drivers have what was typed, the field shows their note again, which somebody else may change. While a request
  // is on its way, it can still bring them an older note.
  useEffect(() => {
    if (typed === invoiceNumber && !isSending) set({ typed: undefined })
  }, [typed, invoiceNumber, isSending, set])

  const sendInvoiceNumber = async (invoice?: FileToSend[]): Promise<void> => {
    const sent = now().typed ?? invoiceNumber
    const reply = await orderDetailsApi.uploadInvoiceImagesInRequestedOrders({
      userID,
      orderID,
      invoiceNumber: sent || undefined,
      invoice,
    })
    if (!reply.success) return showError(reply.error)
    if (sent) page.changeOrder((order) => ({ ...order, invoiceNumber: sent }))
    const newest = now().typed
    const hasTypedOn = !!newest && newest !== sent
    // The customer may also have left the page before the answer came.
    if (hasTypedOn && !navigation.isFocused()) return sendInvoiceNumber()
    leftNotes.delete(orderID)
    if (invoice) await page.catchUp()
    // The keyboard stays open if the customer goes on typing, here or on another page.
    else if (navigation.isFocused() && !hasTypedOn) Keyboard.dismiss()
    DropDownHolder.alert('success', t('Invoice_details_updated_successfully'))
  }

  const sendNote = () => {
    if (!invoiceNo) return DropDownHolder.alert('warn', t('Enter_Invoice_Number'))
    void runNote(() => sendInvoiceNumber(), showServerIssue)
  }

  const isFocused = useIsFocused()
  const onLeave = useEffectEvent(() => {
    // A sign-out closes the page too, but nothing may be sent after it. An emptied note cannot be sent.
    if (!typed || !signedInUser()) return void leftNotes.delete(orderID)
    leftNotes.set(orderID, typed)
    if (!isSendInvoiceNo) sendNote()
  })
  useEffect(() => {
    if (!isFocused) return
    // The phone may end the app while another one is in front.
    const stop = onAppState((state) => state === 'background' && onLeave())
    return () => {
      stop()
      onLeave()
    }
  }, [isFocused])

  const sendFiles = (files: FileToSend[]) =>
    void runFiles(
      () => sendInvoiceNumber(files),
      async () => {
        showServerIssue()
        // The files may have arrived. Reading the order shows them, so that they are not sent twice.
        await page.catchUp()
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
    invoiceNo,
    setInvoiceNo: (typed: string | undefined) => set({ typed }),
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
