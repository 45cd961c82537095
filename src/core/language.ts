import type { LoadType, LocalizedName, TruckName } from '#/core/records'
import { type Language, language } from '#/core/translations'

/**
 * The services name the three languages of a text in six different ways. Each function below reads one of these schemes
 * and returns the text in the customer's language. If the service lacks it, any other language is better than nothing.
 */

const pick = (texts: Partial<Record<Language, string>>) => texts[language()] || texts.en || texts.ara || texts.urd || ''

/** Joins texts by a comma, as in "Hello, Salem": Arabic and Urdu have their own. */
export const listed = (...texts: string[]) => texts.join(language() === 'en' ? ', ' : '، ')

/** "Plate no. - 1234 ABC". Without a value, only the label is written. */
export const labelled = (label: string, value: string | number | undefined) =>
  [label, value].filter(Boolean).join(' - ')

/** { eng, ar, urdu }: cities, help options, notices. */
export const localized = (text: LocalizedName) => pick({ en: text.eng, ara: text.ar, urd: text.urdu })

/** { name, namear, nameurdu }: truck sizes and types of the catalogue. */
export const truckName = (truck: TruckName) => pick({ en: truck.name, ara: truck.namear, urd: truck.nameurdu })

/** { nameen, nameara, nameurd }: load types of the catalogue. */
export const loadName = (load: Pick<LoadType, 'nameen' | 'nameara' | 'nameurd'>) =>
  pick({ en: load.nameen, ara: load.nameara, urd: load.nameurd })

type OrderField = 'truckSize' | 'truckType' | 'maxLoad'
/** { truckSize, truckSizeAr, truckSizeUrdu }: orders. */
export const orderText = (
  order: { [Field in OrderField as Field | `${Field}Ar` | `${Field}Urdu`]?: string },
  field: OrderField,
) => pick({ en: order[field], ara: order[`${field}Ar`], urd: order[`${field}Urdu`] })

type PlanField = 'truckSize' | 'truckType' | 'city'
type PlanTexts = { [Field in PlanField as Field | `${Field}Arabic`]?: string } & {
  truckSizeeUrdu?: string
  truckTypeUrdu?: string
  cityUrdu?: string
}
const planUrdu = { truckSize: 'truckSizeeUrdu', truckType: 'truckTypeUrdu', city: 'cityUrdu' } as const
/** { truckSize, truckSizeArabic, truckSizeeUrdu }: monthly contracts and packages. The services spell it so. */
export const planText = (plan: PlanTexts, field: PlanField) =>
  pick({ en: plan[field], ara: plan[`${field}Arabic`], urd: plan[planUrdu[field]] })

/** { value, valuear, valueurdu }: delivery windows of express shipments. */
export const valueText = (window: { value: string; valuear: string; valueurdu: string }) =>
  pick({ en: window.value, ara: window.valuear, urd: window.valueurdu })
