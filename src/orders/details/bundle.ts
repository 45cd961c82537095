import { type DeliveryProgress, type DetailsReply, type DriverOffer, type OrderRecord, same } from '#/core/records'

/** An order with its drivers, and how far each of them is. */
export type OrderBundle = { order?: OrderRecord; offers: DriverOffer[]; progress: DeliveryProgress[] }

/** The parts of a reply stand in any order. The customer's own order comes as a list of one. */
export function readBundle(reply: DetailsReply<OrderRecord | OrderRecord[]>): OrderBundle {
  const details = reply.find(({ orderDetails }) => orderDetails)?.orderDetails
  return {
    order: Array.isArray(details) ? details[0] : details,
    offers: reply.find(({ offerDetails }) => offerDetails)?.offerDetails ?? [],
    progress: reply.find(({ deliveryInformation }) => deliveryInformation)?.deliveryInformation ?? [],
  }
}

/** How far a driver is. One who drives two trucks of an order has a code for each trip. */
export const progressOf = ({ driverID, tripCode }: DriverOffer, progress: DeliveryProgress[]) =>
  progress.find((entry) => same(entry.driverID, driverID) && (!entry.tripCode || same(entry.tripCode, tripCode)))
