import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { Keyboard } from 'react-native'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { listeners } from '#/core/listeners'
import type { OrderRecord } from '#/core/records'
import { onSessionEnd, signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { changeOrder } from '#/orders/details/useOrder'
import { onAppState } from '#/platform/app'

type Draft = {
  /** What the customer has typed over the note that the drivers have. */
  typed?: string
  /** Whether the customer has pressed "DONE" or left the page since he last typed. */
  isFinished?: boolean
  isSending?: boolean
}

/**
 * The notes that the drivers do not have yet, by order. They outlive the page: the customer can leave it before his note
 * has arrived, come back meanwhile, or open the order on a second tab.
 */
const drafts = new Map<string, Draft>()
onSessionEnd(() => drafts.clear())

const draftChanges = listeners()

function changeDraft(orderID: string, changes: Draft) {
  drafts.set(orderID, { ...drafts.get(orderID), ...changes })
  draftChanges.tell()
}

/**
 * Sends what the customer has typed, one note after the other, so that an older one never replaces a newer one. Resolves
 * to true once the drivers have all of it.
 */
async function sendInvoiceNumber(order: { userID: string; orderID: string }): Promise<boolean> {
  const { orderID } = order
  const { typed: note, isSending } = drafts.get(orderID) ?? {}
  if (!note) return false
  changeDraft(orderID, { isFinished: true, isSending: true })
  if (isSending) return false
  const call = orderDetailsApi.uploadInvoiceImagesInRequestedOrders({ ...order, invoiceNumber: note })
  const reply = await ifAnswered(call)
  const { typed, isFinished } = drafts.get(orderID) ?? {}
  const hasTypedOn = typed !== note
  const hasAll = !!reply?.success && !hasTypedOn
  if (reply?.success) changeOrder(orderID, (order) => ({ ...order, invoiceNumber: note }))
  changeDraft(orderID, { typed: hasAll ? undefined : typed, isSending: false })
  // The newest note counts, also if this one got lost.
  if (hasTypedOn && typed && isFinished) return sendInvoiceNumber(order)
  if (!reply) showServerIssue()
  else if (!reply.success) showError(reply.error)
  else DropDownHolder.alert('success', t('Invoice_details_updated_successfully'))
  return hasAll
}

/** The customer's note to the drivers. If he does not send it, it is sent when he leaves the page or the app. */
export function useDriverNote({ userID, orderID, invoiceNumber = '' }: OrderRecord) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const { typed, isSending = false } = useSyncExternalStore(draftChanges.add, () => drafts.get(orderID)) ?? {}
  const invoiceNo = typed ?? invoiceNumber
  const setInvoiceNo = (typed: string | undefined) => changeDraft(orderID, { typed, isFinished: false })

  // A change that was taken back is none, and a note can arrive although its answer is lost. From then on the field shows
  // the note of the order, which somebody else may change.
  const isSaved = isFocused && typed === invoiceNumber && !isSending
  useEffect(() => {
    if (isSaved) changeDraft(orderID, { typed: undefined })
  }, [isSaved, orderID])

  const sendTyped = () => sendInvoiceNumber({ userID, orderID })

  const sendNote = async () => {
    if (!invoiceNo) return DropDownHolder.alert('warn', t('Enter_Invoice_Number'))
    // An unchanged note is not sent: it could replace one that somebody else has just written.
    const isDone = typed === undefined || (await sendTyped())
    // On another page, the customer may be typing again.
    if (isDone && navigation.isFocused()) Keyboard.dismiss()
  }

  const onLeave = useEffectEvent(() => {
    // A sign-out closes the page too, but nothing may be sent after it. An emptied note cannot be sent.
    if (typed && signedInUser()) void sendTyped()
    else if (typed === '') setInvoiceNo(undefined)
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

  return {
    invoiceNo,
    setInvoiceNo,
    isUnsent: typed !== undefined,
    isSendInvoiceNo: isSending,
    sendNote: () => void sendNote(),
    sendTyped: () => void sendTyped(),
  }
}
