import { type FormState, hasHelper, withoutHelper } from '#/booking/choices/bookingForm'
import type { LabourOption } from '#/core/records'

type WorkerStepsOptions = FormState & { setSheet: (sheet: 'load' | 'helper') => void }

/** The handlers of the switch in the load sheet, and of the workers' sheet that it opens. */
export function useWorkerSteps({ now, set, setSheet }: WorkerStepsOptions) {
  const onHelperSwitch = () => {
    if (now().isHelper) return set(withoutHelper)
    set({ isHelper: true })
    setSheet('helper')
  }

  const helperModalCloseHandler = () => {
    if (!hasHelper(now())) set(withoutHelper)
    setSheet('load')
  }

  return {
    onHelperSwitch,
    workerSteps: {
      onSelect: (selectedHelper: LabourOption) => set({ selectedHelper }),
      onTerms: () => set({ isHelperTerms: !now().isHelperTerms }),
      onClose: helperModalCloseHandler,
    },
  }
}
