import type { ReactNode } from 'react'
import type { OrderRecord } from '#/core/records'
import type { Loading } from '#/core/screen'
import { t } from '#/core/translations'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'

type DetailsPageProps<Data> = {
  from: Loading<Data>
  order: Pick<OrderRecord, 'orderID'> | undefined
  footer?: ReactNode
  children: (data: Data) => ReactNode
}

/** The frame of an order's page. Its header is there before the order is loaded, so that there is always a way back. */
export const DetailsPage = <Data,>({ from, order, footer, children }: DetailsPageProps<Data>) => (
  <Screen title={order ? `${t('order')} # ${order.orderID}` : t('order')} footer={footer} style={{ gap: 12 }}>
    <Loaded from={from}>{children}</Loaded>
  </Screen>
)
