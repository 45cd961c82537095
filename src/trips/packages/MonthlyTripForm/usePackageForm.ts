import { useState } from 'react'
import type { Field } from '#/booking/choices/bookingForm'
import { isOtherLoad, isPricedByPiece } from '#/booking/choices/loads'
import { convertNumbersToEng } from '#/core/digits'
import { useOpenRoute } from '#/core/navigation'
import type { LoadType, LocalizedName, TruckSize, TruckType } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { acceptText, digitsPattern } from '#/core/typing'
import { usePriceRequest } from '#/payments/usePriceRequest'
import { needsAnotherDay } from '#/plans/plan'
import { dialog } from '#/platform/dialog'
import { packagesApi } from '#/trips/packages/api'
import type { PackageDraft } from '#/trips/packages/draft'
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

/** The draft that can be priced, or undefined while a choice is missing. */
function completePackage(form: typeof emptyForm): PackageDraft | undefined {
  const { selectedCity, selectedTruckSize, selectedTruckType, selectedLoad, tripsPerMonth, selectedTripDate } = form
  if (!selectedCity || !selectedTruckSize || !selectedTruckType) return undefined
  if (!selectedLoad || !tripsPerMonth || !selectedTripDate) return undefined
  const truck = { selectedCity, selectedTruckSize, selectedTruckType }
  return { ...truck, selectedLoad, otherLoadType: form.otherLoadType, tripsPerMonth, selectedTripDate }
}

/** The choices for a package of trips, and the request for its price. */
export function usePackageForm() {
  const openRoute = useOpenRoute()
  const [form, setForm, now] = useScreenState(emptyForm)
  const [sheet, setSheet] = useState<PackageSheet>()
  const { isPricing, askForPrice, giveUpPrice } = usePriceRequest()
  const closeSheet = () => setSheet(undefined)

  /** Makes a choice, and drops the price of the old ones. */
  const set: typeof setForm = (changes) => {
    setForm(changes)
    giveUpPrice()
  }

  const missingQuantity = () => isPricedByPiece(now().selectedLoad) && !(Number(now().loadQuantity) > 0)

  /** Closes the load sheet. An "other" load always needs its description, but only "Done" asks for a quantity. */
  const closeLoadModal = (isDone = false) => {
    if (isOtherLoad(now().selectedLoad)) {
      if (!now().otherLoadType?.trim()) return setForm({ error: new Set<Field>(['otherLoadType']) })
    } else if (isDone && missingQuantity()) return dialog(t('Enter_load_quantity'))
    setForm({ error: new Set() })
    closeSheet()
  }

  const openPayment = () => {
    const draft = completePackage(now())
    if (!draft) return dialog(t('please_fill_all_details'))
    if (missingQuantity()) return dialog(t('Enter_load_quantity'))
    if (needsAnotherDay(draft.selectedTripDate)) return setSheet('date')
    const sender = { loadQuantity: now().loadQuantity, userID: signedInUser() ?? undefined }
    void askForPrice(
      () => packagesApi.priceOfAMonthlyTrip(packagePriceRequest(draft, sender)),
      (invoice) => openRoute('MonthlyTripPaymentScreen', { package: draft, invoice }),
    )
  }

  return {
    form,
    set,
    sheet,
    openSheet: setSheet,
    closeSheet,
    loading: isPricing,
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
