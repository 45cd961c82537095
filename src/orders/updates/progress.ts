import { dateText, timeText } from '#/core/days'
import type { DeliveryPoint, PointProgress } from '#/core/records'
import { t } from '#/core/translations'

/** What a driver has recorded on his way. */

export type Stop = { number: number; point: PointProgress }

/** The stops in the order of the way. Each says itself which one it is. */
export const stopsOf = (delivery: DeliveryPoint[] | null | undefined): Stop[] =>
  (delivery ?? [])
    .flatMap((entry) => Object.entries(entry))
    .filter(([name]) => /^deliveryPoint\d+$/.test(name))
    .map(([name, point]) => ({ number: Number(name.slice('deliveryPoint'.length)), point }))
    .sort((one, other) => one.number - other.number)

/** What he has recorded at one stop, if anything; the first is 1. */
export const pointOf = (delivery: DeliveryPoint[] | null | undefined, stop: number) =>
  delivery?.find((point) => point[`deliveryPoint${stop}`])?.[`deliveryPoint${stop}`]

export const nameOfDelivery = (number: number) => `${t('Delivery_Stop')} ${number}`

/** The photos among a point's pictures: the signature has a place of its own. */
export const photosOf = ({ imagePaths }: PointProgress) =>
  Object.entries(imagePaths ?? {}).flatMap(([name, address]) => (address && !name.includes('signature') ? address : []))

/** When everything happened, as far as it is known. */
export function timelineOf(acceptedDate: string | undefined, pickup: PointProgress, stops: Stop[]) {
  const lines = [
    { label: t('Order_Accepted'), date: acceptedDate },
    { label: t('Pick_up'), date: pickup.currentDate },
    ...stops.map(({ number, point }, index) => ({
      label: index === stops.length - 1 ? t('completed') : nameOfDelivery(number),
      date: point.currentDate,
    })),
  ]
  return lines.flatMap(({ label, date }) => (date ? [{ label, time: dateHandler(date) }] : []))
}

/** "Tue 22 December 2026       9:41 AM" in the app's language. */
const dateHandler = (date: string) => `${dateText(date, 'ddd D MMMM YYYY')}${' '.repeat(7)}${timeText(date)}`
