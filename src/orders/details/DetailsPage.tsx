import { type ComponentProps, createContext, type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { t } from '#/core/translations'
import { LoadedOrder } from '#/orders/details/LoadedOrder'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'

/** Lets a part of an order's page show its own button beside that of the page, at the bottom, above the keyboard. */
export const PageButton = createContext<(button: ReactNode) => void>(() => {})

type DetailsPageProps = ComponentProps<typeof LoadedOrder> & { footer?: ReactNode }

/** The frame of an order's page. Its header is there before the order is loaded, so that there is always a way back. */
export function DetailsPage({ footer, ...order }: DetailsPageProps) {
  const [button, setButton] = useState<ReactNode>()
  const buttons = (button || footer) && (
    <Row>
      {button && <View style={{ flex: 2 }}>{button}</View>}
      {footer && <View style={{ flex: 3 }}>{footer}</View>}
    </Row>
  )
  return (
    <Screen title={`${t('order')} # ${order.orderID}`} footer={buttons} style={{ gap: 12 }}>
      <PageButton value={setButton}>
        <LoadedOrder {...order} />
      </PageButton>
    </Screen>
  )
}
