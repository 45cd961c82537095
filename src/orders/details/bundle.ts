import { type DeliveryProgress, type DetailsReply, type DriverOffer, type OrderRecord, same } from '#/core/records'

/** An order with its drivers, and the progress of each driver. */
export type OrderBundle = { order?: OrderRecord; offers: DriverOffer[]; progress: DeliveryProgress[] }

/** The parts of a reply come in any order. Some calls return the order itself, others a list with one order. */
export function readBundle(reply: DetailsReply<OrderRecord | OrderRecord[]>): OrderBundle {
  return {
    order: reply.flatMap(({ orderDetails }) => orderDetails ?? [])[0],
    offers: reply.find(({ offerDetails }) => offerDetails)?.offerDetails ?? [],
    progress: reply.find(({ deliveryInformation }) => deliveryInformation)?.deliveryInformation ?? [],
  }
}

/** Whether a reply had no order in it. */
export const hasNothing = ({ order, offers }: OrderBundle) => !order && offers.length === 0

/** Whether a truck of the order still waits for its driver. */
export const lacksDrivers = ({ trucksCount }: { trucksCount: number }, offers: DriverOffer[]) =>
  offers.length < trucksCount

/** The progress of a driver's trip. A driver with two trucks in one order has a `tripCode` for each trip. */
export const progressOf = ({ driverID, tripCode }: DriverOffer, progress: DeliveryProgress[]) =>
  progress.find((entry) => same(entry.driverID, driverID) && (!entry.tripCode || same(entry.tripCode, tripCode)))
