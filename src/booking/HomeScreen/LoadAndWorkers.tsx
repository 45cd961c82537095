import { HelperSheet } from '#/booking/choices/HelperSheet'
import { HelperSwitch } from '#/booking/choices/HelperSwitch'
import { LoadSheet } from '#/booking/choices/LoadSheet'
import type { Choices } from '#/booking/choices/useChoices'
import { helpersForTruck } from '#/booking/choices/workers'
import { useOpenRoute } from '#/core/navigation'
import { useStore } from '#/core/store'

/** The sheets that choose the load, and the workers who load and unload it. */
export function LoadAndWorkers({ choices }: { choices: Choices }) {
  const openRoute = useOpenRoute()
  const labour = useStore((state) => state.labour)
  const { form, sheet, closeSheet } = choices
  const { selectedTruckSize, selectedTruckType } = form

  const readHelperTerms = () => {
    closeSheet()
    openRoute('HelperTermsScreen', { screen: 'HomeScreen' })
  }

  return (
    <>
      <LoadSheet open={sheet === 'load'} loads={selectedTruckType?.loadTypeArray} form={form} {...choices.loadSteps}>
        <HelperSwitch on={form.isHelper} onPress={choices.onHelperSwitch} />
      </LoadSheet>
      <HelperSheet
        open={sheet === 'helper'}
        helpers={
          selectedTruckSize && selectedTruckType ? helpersForTruck(labour, selectedTruckSize, selectedTruckType) : []
        }
        selectedHelper={form.selectedHelper}
        isHelperTerms={form.isHelperTerms}
        {...choices.workerSteps}
        onReadTerms={readHelperTerms}
      />
    </>
  )
}
