import applePay from '#/assets/images/applePay.png'
import credit from '#/assets/images/credit.png'
import mobile from '#/assets/images/Order/mobile.png'
import money from '#/assets/images/Order/money.png'
import stcPay from '#/assets/images/stcPay.png'
import wallet from '#/assets/images/wallet.png'
import { Picture } from '#/ui/Picture'

/** Stands before the names of the ways in which an order is paid. */
export function PaymentPicture({ modes = [] }: { modes?: string[] }) {
  const size = modes.includes('applepay') ? 33 : 17
  return <Picture source={pictureOf(modes)} width={size} height={size} />
}

function pictureOf(modes: string[]) {
  if (modes.includes('applepay')) return applePay
  if (modes.includes('cash')) return money
  if (modes.includes('stcpay')) return stcPay
  if (modes.join() === 'credit') return credit
  return modes.join() === 'wallet' ? wallet : mobile
}
