import type { BoxCount, LocationEntry, PacketCity } from '#/core/records'

/** One end of a shipment. `city` is the one chosen in the list, wherever the pin was set then. */
export type ShipmentStop = {
  type: 'pickUp' | 'drop'
  city: PacketCity
  listOfCities: string[]
  listOfCountries: string[]
  selectedLocation: LocationEntry
  /** The consignee, at the drop end. */
  name?: string
  mobileNumber?: string
}

/** A shipment on its way from screen to screen. */
export type ExpressDraft = { selectedPackets: BoxCount[]; pickUpDetails: ShipmentStop; dropDetails: ShipmentStop }
