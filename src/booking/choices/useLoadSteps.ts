import { useEffect } from 'react'
import { bookingApi } from '#/booking/api'
import { type FormState, marked, missingOfLoad, unmarked, withLoad, withText } from '#/booking/choices/bookingForm'
import { isOtherLoad } from '#/booking/choices/loads'
import { ifAnswered } from '#/core/client'
import type { LoadType } from '#/core/records'
import { useBusy } from '#/core/useBusy'

/** How many milliseconds the notice about the insurance is shown before the sheet closes. */
const noticeTime = 1000

type LoadStepsOptions = FormState & {
  /** Whether the load sheet is open. */
  open: boolean
  close: () => void
  /** Called when a load is chosen and its notice was shown. Closes the sheet unless given. */
  next?: () => void
}

/** The handlers of `LoadSheet`. */
export function useLoadSteps({ now, set, open, close, next = close }: LoadStepsOptions) {
  /** `stopWaiting` gives up the notice about the insurance, for a customer who has gone on. */
  const [isLoadClicked, run, stopWaiting] = useBusy()
  useEffect(() => {
    if (!open) stopWaiting()
  }, [open, stopWaiting])

  const onSelectLoad = (load: LoadType) => {
    stopWaiting()
    set(withLoad(now(), load))
  }

  /** If the customer types on after "DONE", the sheet stays open. */
  const changeHandler = (field: 'otherLoadType' | 'loadQuantity', text: string) => {
    stopWaiting()
    set(withText(now(), field, text))
  }

  const doneWithLoad = async () => {
    const { selectedLoad, error } = now()
    if (!selectedLoad) return close()
    const missing = missingOfLoad(now())
    if (missing) return set({ error: marked(error, missing) })
    set({ error: unmarked(error, 'selectedLoad', 'loadQuantity', 'otherLoadType') })
    await insuranceMsgForLoad(selectedLoad)
  }

  /** Closes the sheet. An "other" load still needs its description, but a missing quantity is accepted here. */
  const closeLoadModal = () => {
    if (isOtherLoad(now().selectedLoad) && !isLoadClicked) return void doneWithLoad()
    set({ error: unmarked(now().error, 'otherLoadType') })
    close()
  }

  const insuranceMsgForLoad = (load: LoadType) =>
    run(async (isWanted) => {
      const loadType = (isOtherLoad(load) && now().otherLoadType) || load.nameen
      const reply = await ifAnswered(bookingApi.getLoadInsuranceCoveredStatus({ loadType }))
      if (!isWanted()) return
      const insuranceMsg = (reply?.success ? reply.message : undefined) ?? null
      set({ insuranceMsg })
      if (insuranceMsg) await new Promise((resolve) => setTimeout(resolve, noticeTime))
      if (isWanted()) next()
    })

  return {
    onSelect: onSelectLoad,
    onType: changeHandler,
    onDone: doneWithLoad,
    onClose: closeLoadModal,
    loading: isLoadClicked,
  }
}
