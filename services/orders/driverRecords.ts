import { addCountryCode } from '#/core/digits'
import type { PointProgress } from '#/core/records'
import type { Books } from '../books'
import type { Order, Trip } from './orderBook'

/** The records that drivers make at each point: photos of the goods and, at drop points, the recipient. */

const photo = (kind: 'loaded' | 'delivered', number: number) => `/media/deliveries/${kind}-${1 + (number % 3)}.jpg`

export const pickupRecord = ({ type, orderID }: Order, currentDate: string): PointProgress => ({
  status: type === 'packet' ? 'picked up' : 'approved',
  currentDate,
  imagePaths: {
    fleetPhoto0: photo('loaded', Number(orderID)),
    fleetPhoto1: photo('loaded', Number(orderID) + 1),
  },
})

/** The record of the next drop point. The first signature of a trip is in the object storage, later ones are not. */
export function deliveryRecord(books: Books, order: Order, { deliveries }: Trip, currentDate: string): PointProgress {
  const stop = order.targetLocation[deliveries.length]
  const number = Number(order.orderID) + deliveries.length
  const signature = `deliveries/signature-${1 + (number % 3)}.png`
  return {
    status: 'approved',
    currentDate,
    imagePaths: {
      fleetPhoto0: photo('delivered', number),
      fleetPhoto1: photo('delivered', number + 1),
      signature: deliveries.length === 0 ? `https://s3.storage.example.com/${signature}` : `/media/${signature}`,
    },
    personName: stop?.responsiblePersonName ?? 'null',
    personMobileNumber: addCountryCode(stop?.mobileNumber ?? books.user(order.userID)?.mobileNumber),
  }
}
