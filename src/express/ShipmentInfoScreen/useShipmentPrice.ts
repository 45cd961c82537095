import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { ifAnswered } from '#/core/client'
import type { PriceDetails, ShipmentInfo } from '#/core/records'
import { customerID } from '#/core/session'
import { expressApi } from '#/express/api'
import type { ExpressDraft } from '#/express/draft'
import { type FilledInfo, packetPriceRequest, type ShipmentRoute } from '#/express/order'
import { usePriceRequest } from '#/payments/usePriceRequest'
import { wayBetween } from '#/places/geocoder'

/** Asks for the price of a shipment, and for its distance. */
export function useShipmentPrice(draft: ExpressDraft, answers: ShipmentInfo) {
  /** The price, with the answers that it was calculated from. */
  const [priced, setPriced] = useState<{ info: FilledInfo; price: PriceDetails }>()
  const route = useRef<ShipmentRoute>({ distance: null, listOfMinutes: [] })
  const { isPricing, askForPrice, giveUpPrice } = usePriceRequest()
  const isFocused = useIsFocused()

  // As a text, since choosing the same answer again makes a new record, but changes no price.
  const answered = JSON.stringify(answers)
  // biome-ignore lint/correctness/useExhaustiveDependencies: changing an answer or leaving the screen drops the running request
  useEffect(() => giveUpPrice, [answered, isFocused, giveUpPrice])

  const getPriceApi = (info: FilledInfo, onPrice: () => void) =>
    askForPrice(
      () => expressApi.priceOfPacket(packetPriceRequest(draft, info, customerID())),
      (price) => {
        setPriced({ info, price })
        onPrice()
      },
    )

  /** Reads the distance and the driving time. If they are not known, the order is sent without them. */
  const getDistanceDuration = async () => {
    route.current = { ...route.current, listOfMinutes: [] }
    const { pickUpDetails, dropDetails } = draft
    const way = await ifAnswered(wayBetween(pickUpDetails.selectedLocation, dropDetails.selectedLocation))
    if (way?.metres !== undefined) route.current.distance = Math.round(way.metres / 1000)
    if (way?.seconds !== undefined) route.current.listOfMinutes = [Math.round(way.seconds / 60)]
  }

  return { priced, route: () => route.current, isPricing, getPriceApi, getDistanceDuration }
}
