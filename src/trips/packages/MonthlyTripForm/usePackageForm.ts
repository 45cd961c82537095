import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import type { Field } from '#/booking/choices/bookingForm'
import { isOtherLoad, isPricedByPiece } from '#/booking/choices/loads'
import { needTrucks } from '#/booking/loaders'
import { ifAnswered } from '#/core/client'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { convertNumbersToEng } from '#/core/digits'
import { useOpenRoute } from '#/core/navigation'
import type { LoadType, LocalizedName, TruckSize, TruckType } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { acceptText, digitsPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'
import { needsAnotherDay } from '#/plans/plan'
import { dialog } from '#/platform/dialog'
import { packagesApi } from '#/trips/packages/api'
import { packagePriceRequest } from '#/trips/packages/order'

type PackageSheet = 'size' | 'type' | 'load' | 'date'

const noLoad = { selectedLoad: null, otherLoadType: null, loadQuantity: null, error: new Set<Field>() }

const emptyForm = {
  ...noLoad,
  selectedCity: null as LocalizedName | null,
  selectedTruckSize: null as TruckSize | null,
  selectedTruckType: null as TruckType | null,
  tripsPerMonth: null as string | null,
  selectedLoad: null as LoadType | null,
  otherLoadType: null as string | null,
  loadQuantity: null as string | null,
  selectedTripDate: null as Date | null,
  /** The text fields of the load sheet that are marked as wrong. */
  error: new Set<Field>() as ReadonlySet<Field>,
}

/** The choices for a package of trips, and the request for its price. */
export function usePackageForm() {
  const openRoute = useOpenRoute()
  const navigation = useNavigation()
  const { userID } = useProfile()
  const [form, setForm, now] = useScreenState(emptyForm)
  const [sheet, setSheet] = useState<PackageSheet>()
  const [loading, run, giveUpPrice] = useBusy()
  const closeSheet = () => setSheet(undefined)

  /** Changing the form drops the request for its price, which would belong to the old choices. */
  const set: typeof setForm = (changes) => {
    giveUpPrice()
    setForm(changes)
  }

  const openSheet = (next: PackageSheet) => {
    void needTrucks()
    setSheet(next)
  }

  const missingQuantity = () => isPricedByPiece(now().selectedLoad) && !(Number(now().loadQuantity) > 0)

  /** Closes the load sheet. An "other" load always needs its description, but only "Done" asks for a quantity. */
  const closeLoadModal = (isDone = false) => {
    if (isOtherLoad(now().selectedLoad)) {
      if (!now().otherLoadType?.trim()) return set({ error: new Set<Field>(['otherLoadType']) })
    } else if (isDone && missingQuantity()) return dialog(t('Enter_load_quantity'))
    set({ error: new Set() })
    closeSheet()
  }

  const openPayment = () => {
    const { selectedCity, selectedTruckSize, selectedTruckType, tripsPerMonth, selectedLoad, selectedTripDate } = now()
    if (!selectedCity || !selectedTruckSize || !selectedTruckType) return dialog(t('please_fill_all_details'))
    if (!tripsPerMonth || !selectedLoad || !selectedTripDate) return dialog(t('please_fill_all_details'))
    if (missingQuantity()) return dialog(t('Enter_load_quantity'))
    if (needsAnotherDay(selectedTripDate)) return openSheet('date')
    const { otherLoadType, loadQuantity } = now()
    const truck = { selectedCity, selectedTruckSize, selectedTruckType }
    const draft = { ...truck, selectedLoad, otherLoadType, tripsPerMonth, selectedTripDate }
    void run(async (isWanted) => {
      const reply = await ifAnswered(
        packagesApi.priceOfAMonthlyTrip(packagePriceRequest(draft, { loadQuantity, userID })),
      )
      // Drops the price if the customer has left the screen.
      if (!isWanted() || !navigation.isFocused()) return
      if (!reply) showServerIssue()
      else if (reply.success) openRoute('MonthlyTripPaymentScreen', { package: draft, invoice: reply.success })
      else showError(reply.error)
    })
  }

  return {
    form,
    set,
    sheet,
    openSheet,
    closeSheet,
    loading,
    onSelectSize: (selectedTruckSize: TruckSize) => {
      set({ ...noLoad, selectedTruckSize, selectedTruckType: null })
      closeSheet()
    },
    onSelectType: (selectedTruckType: TruckType) => {
      set({ ...noLoad, selectedTruckType })
      closeSheet()
    },
    onSelectLoad: (selectedLoad: LoadType) => set({ ...noLoad, selectedLoad }),
    onTypeLoad: (field: 'otherLoadType' | 'loadQuantity', text: string) =>
      set({ [field]: acceptText(now()[field], text, field === 'loadQuantity' ? digitsPattern : undefined) }),
    closeLoadModal,
    setTripsPerMonth: (text: string) => set({ tripsPerMonth: text ? convertNumbersToEng(text) : null }),
    openCities: () =>
      openRoute('MonthlyTripCitiesScreen', { Goback: (selectedCity: LocalizedName) => set({ selectedCity }) }),
    openPayment,
  }
}
