import { useState } from 'react'
import { withTruckSize, withTruckType } from '#/booking/choices/bookingForm'
import { useLoadSteps } from '#/booking/choices/useLoadSteps'
import { contractsApi } from '#/contracts/api'
import { completeContract, emptyContract, type MissingChoice } from '#/contracts/MonthlyContractMapScreen/contractForm'
import { contractPriceRequest } from '#/contracts/order'
import { useOpenRoute } from '#/core/navigation'
import type { TruckSize, TruckType } from '#/core/records'
import { useLoad, useScreenState } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { usePriceRequest } from '#/payments/usePriceRequest'
import { cityAround } from '#/places/cities'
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
  const cities = useLoad(() => contractsApi.listOfCitiesInMonthlyContracts())
  const closeSheet = () => setSheet(undefined)
  const loadSteps = useLoadSteps({ now, set, open: sheet === 'load', close: closeSheet })

  const openPayment = () => {
    const { pickup } = point.now()
    if (!pickup) return setMissing('address')
    const chosen = completeContract(now(), pickup.location)
    if (typeof chosen === 'string') return setMissing(chosen)
    if (needsAnotherDay(chosen.selectedContractDate)) return setSheet('date')
    const sender = { loadQuantity: now().loadQuantity, userID: signedInUser() ?? undefined }
    void askForPrice(
      async () => {
        // The service knows the city by the name in its own list, which the map may spell differently.
        const city = (await cityAround(cities.data ?? [], pickup))?.eng ?? pickup.city
        const contract = { ...chosen, pickupLoc: { ...chosen.pickupLoc, city } }
        const reply = await contractsApi.priceOfAMonthlyContract(contractPriceRequest(contract, sender))
        return reply.success ? { success: { contract, invoice: reply.success } } : reply
      },
      (priced) => openRoute('MonthlyContractPaymentScreen', priced),
    )
  }

  return {
    form,
    set,
    /** The cities in which trucks can be rented. */
    cities,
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
