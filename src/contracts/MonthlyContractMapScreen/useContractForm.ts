import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { withTruckSize, withTruckType } from '#/booking/choices/bookingForm'
import { useLoadSteps } from '#/booking/choices/useLoadSteps'
import { contractsApi } from '#/contracts/api'
import { completeContract, emptyContract, type MissingChoice } from '#/contracts/MonthlyContractMapScreen/contractForm'
import { contractPriceRequest } from '#/contracts/order'
import { ifAnswered } from '#/core/client'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import type { TruckSize, TruckType } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { useBusy } from '#/core/useBusy'
import type { usePickupPoint } from '#/places/usePickupPoint'
import { needsAnotherDay } from '#/plans/plan'

type ContractSheet = 'city' | 'newCity' | 'useArea' | 'load' | 'date' | 'tenure'

/** What the customer chooses for a monthly contract, and its price. */
export function useContractForm(point: ReturnType<typeof usePickupPoint>) {
  const openRoute = useOpenRoute()
  const navigation = useNavigation()
  const [form, set, now] = useScreenState(emptyContract)
  const [sheet, setSheet] = useState<ContractSheet>()
  const [missing, setMissing] = useState<MissingChoice>()
  const [loading, run, giveUpPrice] = useBusy()
  const closeSheet = () => setSheet(undefined)
  const loadSteps = useLoadSteps({ now, set, open: sheet === 'load', close: closeSheet })

  const monthlyContractPrice = () => {
    const { pickup } = point.now()
    const contract = completeContract(now(), pickup ? { ...pickup.location, city: pickup.city } : undefined)
    if (typeof contract === 'string') return setMissing(contract)
    if (needsAnotherDay(contract.selectedContractDate)) return setSheet('date')
    const request = contractPriceRequest(contract, {
      loadQuantity: now().loadQuantity,
      userID: signedInUser() ?? undefined,
    })
    void run(async (isWanted) => {
      const reply = await ifAnswered(contractsApi.priceOfAMonthlyContract(request))
      // Who has begun to choose another address, or has gone elsewhere, no longer waits for this price.
      if (!isWanted() || !navigation.isFocused()) return
      if (!reply) showServerIssue()
      else if (reply.success) openRoute('MonthlyContractPaymentScreen', { contract, invoice: reply.success })
      else showError(reply.error)
    })
  }

  return {
    form,
    set,
    sheet,
    setSheet,
    closeSheet,
    loading,
    giveUpPrice,
    /** The mark goes once the choice is made. */
    isMissing: (choice: MissingChoice) =>
      missing === choice && completeContract(form, point.pickup?.location) === choice,
    loadSteps,
    onSelectTruckSize: (size: TruckSize) => set(withTruckSize(now(), size)),
    onSelectTruckType: (type: TruckType) => set(withTruckType(now(), type)),
    incTruckCount: () => set({ truckCount: now().truckCount + 1 }),
    decTruckCount: () => set({ truckCount: Math.max(now().truckCount - 1, 1) }),
    monthlyContractPrice,
  }
}

export type ContractSteps = ReturnType<typeof useContractForm>
