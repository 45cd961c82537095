import amex from '#/assets/images/amex.png'
import diners from '#/assets/images/diners.png'
import discover from '#/assets/images/discover.png'
import jcb from '#/assets/images/jcb.png'
import mada from '#/assets/images/mada.png'
import maestro from '#/assets/images/maestro.png'
import mastercard from '#/assets/images/mastercard.png'
import visa from '#/assets/images/visa.png'
import { Picture } from '#/ui/Picture'

const cardTypes: Record<string, typeof visa> = {
  VISA: visa,
  'AMERICAN EXPRESS': amex,
  DINERSCLUB: diners,
  DINERSCLUBINTERNATIONAL: diners,
  DISCOVER: discover,
  JCB: jcb,
  MASTERCARD: mastercard,
  MADA: mada,
  MAESTRO: maestro,
  AMEX: amex,
}

/** The logo of the card's company, or nothing if the app has no logo for it. */
export function CardBrand({ cardType = '' }: { cardType?: string }) {
  const brand = cardTypes[cardType.toUpperCase()]
  return brand ? <Picture source={brand} width={44} height={18} label={cardType} /> : null
}
