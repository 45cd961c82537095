import { useNavigation } from '@react-navigation/native'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { numberExtractor, removeCountryCode } from '#/core/digits'
import type { OrderRecord } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { acceptText, digitsPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'
import {
  hasBlankNumber,
  type Numbers,
  numbersBody,
  numbersOf,
  type SaveNumbers,
  withNumbers,
} from '#/orders/details/numbers'
import { changeOrder } from '#/orders/details/useOrder'
import { pickContactNumber } from '#/platform/contacts'
import { dialog } from '#/platform/dialog'

type ContactNumbersOptions = {
  /** Opens the sheet that asks for the numbers, as after a booking. */
  isPopUp: boolean
  save: SaveNumbers
}

/**
 * The numbers that the drivers call at each point of an order. After a booking a sheet asks for them once. They also
 * stand on the order's page, where they are locked until the customer edits them.
 */
export function useContactNumbers(order: OrderRecord, { isPopUp, save }: ContactNumbersOptions) {
  const profile = useProfile()
  const navigation = useNavigation()
  const [isSaving, run] = useBusy()
  const [{ changed, isLocked, isPopUpOpen }, set, now] = useScreenState(() => ({
    /** What the customer has typed since he last saved. The sheet shows only this, for its fields start empty. */
    changed: {} as Partial<Numbers>,
    isLocked: true,
    isPopUpOpen: isPopUp,
    hasFailed: false,
  }))
  const shownNumbers = () => ({ ...numbersOf(order), ...now().changed }) as Numbers

  const put = (field: keyof Numbers, number: string | null) => set({ changed: { ...now().changed, [field]: number } })

  const mobileNumberHandler = (field: keyof Numbers, text: string) => {
    const shown = (now().isPopUpOpen ? now().changed : shownNumbers())[field] ?? null
    const typed = acceptText(shown, text, digitsPattern)
    if (typed !== shown) put(field, typed)
  }

  const selectContact = async (field: keyof Numbers) => {
    const number = await pickContactNumber()
    if (number) put(field, numberExtractor(number))
  }

  const submit = (typed: Partial<Numbers>) => {
    if (isSaving) return
    set({ isLocked: true })
    if (!hasBlankNumber(order, typed)) return void receiverNumberAPICall()
    const own = removeCountryCode(profile.mobileNumber)
    dialog(t('Note'), `${t('Mobile_numbers_which_are_not_entered_will_be_set_to')} ${own}`, [
      { text: t('Edit'), onPress: () => set({ isLocked: false }) },
      { text: t('ok'), onPress: () => void receiverNumberAPICall() },
    ])
  }

  const receiverNumberAPICall = () =>
    run(
      async () => {
        const body = numbersBody(order, shownNumbers(), { ...profile, userID: customerID() })
        const reply = await save(body)
        if (reply.success) {
          changeOrder(order.orderID, (order) => withNumbers(order, body.mobileNumber))
          set({ isPopUpOpen: false, changed: {} })
          return DropDownHolder.alert('success', t('Numbers_Updated_successfully'))
        }
        set({ isLocked: false, hasFailed: true })
        showError(reply.error)
        if (!reply.orderCancelled) return
        set({ isPopUpOpen: false })
        // If the customer has opened another page meanwhile, that page stays open.
        if (navigation.isFocused()) navigation.goBack()
      },
      () => {
        set({ isLocked: false, hasFailed: true })
        showServerIssue()
      },
    )

  /** Closes the sheet. The typed numbers are dropped, unless they are being sent or that has failed before. */
  const closePopUp = () => {
    set({ isPopUpOpen: false })
    if (isSaving || now().hasFailed) return
    set({ isLocked: true, changed: {} })
  }

  return {
    numbers: shownNumbers(),
    popUp: changed,
    isLocked,
    isPopUpOpen,
    isSaving,
    mobileNumberHandler,
    selectContact,
    edit: () => set({ isLocked: false }),
    submitReceiverNumber: () => submit(shownNumbers()),
    submitReceiverNumberPopUp: () => submit(now().changed),
    /**
     * A press outside the sheet sends the numbers. If they are being sent, or that has failed before, it closes the sheet:
     * an iPhone has no back key for this.
     */
    leavePopUp: () => (isSaving || now().hasFailed ? closePopUp() : submit(now().changed)),
    closePopUp,
  }
}
