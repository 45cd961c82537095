import applepay from '#/assets/images/applePay.png'
import credit from '#/assets/images/credit.png'
import mobile from '#/assets/images/Order/mobile.png'
import cash from '#/assets/images/Order/money.png'
import stcpay from '#/assets/images/stcPay.png'
import wallet from '#/assets/images/wallet.png'
import { paymentLabels, paymentMark } from '#/orders/record'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'

const marks = { applepay, cash, stcpay, credit, wallet, mobile }

type PaymentModeProps = {
  modes: string[] | undefined
  /** Stands between the names of the payment modes: "/" on cards, " - " on pages. */
  separator: '/' | ' - '
}

/** How an order is paid: one icon, and the names of all payment modes. */
export function PaymentMode({ modes, separator }: PaymentModeProps) {
  const mark = paymentMark(modes)
  const size = mark === 'applepay' ? 33 : 18
  return (
    <Row gap={6} style={{ flexShrink: 1 }}>
      <Picture source={marks[mark]} width={size} height={size} />
      <Text variant="secondary" numberOfLines={2}>
        {paymentLabels(modes).join(separator)}
      </Text>
    </Row>
  )
}
