import { useState } from 'react'
import { withTruckSize, withTruckType } from '#/booking/choices/bookingForm'
import { useLoadSteps } from '#/booking/choices/useLoadSteps'
import { contractsApi } from '#/contracts/api'
import { completeContract, emptyContract, type MissingChoice } from '#/contracts/MonthlyContractMapScreen/contractForm'
import { contractPriceRequest } from '#/contracts/order'
import { useOpenRoute } from '#/core/navigation'
import type { TruckSize, TruckType } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { usePriceRequest } from '#/payments/usePriceRequest'
import type { usePickupPoint } from '#/places/usePickupPoint'
import { needsAnotherDay } from '#/plans/plan'

type ContractSheet = 'city' | 'newCity' | 'useArea' | 'load' | 'date' | 'tenure'

/** The form of a monthly contract, and the request for its price. */
export function useContractForm(point: ReturnType<typeof usePickupPoint>) {
  const openRoute = useOpenRoute()
  const [form, set, now] = useScreenState(emptyContract)
  const [sheet, setSheet] = useState<ContractSheet>()
  const [missing, setMissing] = useState<MissingChoice>()
  const { isPricing, askForPrice, giveUpPrice } = usePriceRequest()
  const closeSheet = () => setSheet(undefined)
  const loadSteps = useLoadSteps({ now, set, open: sheet === 'load', close: closeSheet })

  const openPayment = () => {
    const { pickup } = point.now()
    const contract = completeContract(now(), pickup ? { ...pickup.location, city: pickup.city } : undefined)
    if (typeof contract === 'string') return setMissing(contract)
    if (needsAnotherDay(contract.selectedContractDate)) return setSheet('date')
    const request = contractPriceRequest(contract, {
      loadQuantity: now().loadQuantity,
      userID: signedInUser() ?? undefined,
    })
    void askForPrice(
      () => contractsApi.priceOfAMonthlyContract(request),
      (invoice) => openRoute('MonthlyContractPaymentScreen', { contract, invoice }),
    )
  }

  return {
    form,
    set,
    sheet,
    setSheet,
    closeSheet,
    loading: isPricing,
    giveUpPrice,
    /** Marks a missing choice until it is made. */
    isMissing: (choice: MissingChoice) =>
      missing === choice && completeContract(form, point.pickup?.location) === choice,
    loadSteps,
    onSelectTruckSize: (size: TruckSize) => set(withTruckSize(now(), size)),
    onSelectTruckType: (type: TruckType) => set(withTruckType(now(), type)),
    incTruckCount: () => set({ truckCount: now().truckCount + 1 }),
    decTruckCount: () => set({ truckCount: Math.max(now().truckCount - 1, 1) }),
    openPayment,
  }
}

export type ContractSteps = ReturnType<typeof useContractForm>
