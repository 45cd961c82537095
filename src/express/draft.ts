import type { BoxCount, LocationEntry, PacketCity } from '#/core/records'

/** Where boxes are picked up or delivered. `city` is the one from the list, even if the pin was moved elsewhere. */
export type ShipmentStop = {
  type: 'pickUp' | 'drop'
  city: PacketCity
  listOfCities: string[]
  listOfCountries: string[]
  selectedLocation: LocationEntry
  /** The person who receives the boxes. A pick-up has none. */
  name?: string
  mobileNumber?: string
}

/** The choices for a shipment, handed from screen to screen. */
export type ExpressDraft = { selectedPackets: BoxCount[]; pickUpDetails: ShipmentStop; dropDetails: ShipmentStop }
