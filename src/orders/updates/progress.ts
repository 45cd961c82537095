import { dateText, timeText } from '#/core/days'
import type { DeliveryPoint, PointProgress } from '#/core/records'
import { t } from '#/core/translations'

/** Reads what a driver has recorded during a trip. */

export type Stop = { number: number; point: PointProgress }

/** The stops in the order of the route. The name of each field holds the number of its stop. */
export const stopsOf = (delivery: DeliveryPoint[] | null | undefined): Stop[] =>
  (delivery ?? [])
    .flatMap((entry) => Object.entries(entry))
    .filter(([name]) => /^deliveryPoint\d+$/.test(name))
    .map(([name, point]) => ({ number: Number(name.slice('deliveryPoint'.length)), point }))
    .sort((one, other) => one.number - other.number)

/** The record of one stop, if there is one. Stops are counted from 1. */
export const pointOf = (delivery: DeliveryPoint[] | null | undefined, stop: number) =>
  delivery?.find((point) => point[`deliveryPoint${stop}`])?.[`deliveryPoint${stop}`]

export const nameOfDelivery = (number: number) => `${t('Delivery_Stop')} ${number}`

/** The photos of a point, without the signature, which is shown apart. */
export const photosOf = ({ imagePaths }: PointProgress) =>
  Object.entries(imagePaths ?? {}).flatMap(([name, address]) => (address && !name.includes('signature') ? address : []))

/** The times of a trip, as far as they are known. */
export function timelineOf(acceptedDate: string | undefined, pickup: PointProgress, stops: Stop[]) {
  const lines = [
    { label: t('Order_Accepted'), date: acceptedDate },
    { label: t('Pick_up'), date: pickup.currentDate },
    ...stops.map(({ number, point }, index) => ({
      label: index === stops.length - 1 ? t('completed') : nameOfDelivery(number),
      date: point.currentDate,
    })),
  ]
  return lines.flatMap(({ label, date }) => (date ? [{ label, time: timelineText(date) }] : []))
}

/** "Tue 22 December 2026       9:41 AM" in the app's language. */
const timelineText = (date: string) => `${dateText(date, 'ddd D MMMM YYYY')}${' '.repeat(7)}${timeText(date)}`
