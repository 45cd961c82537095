import type { ComponentProps, ReactNode } from 'react'
import { t } from '#/core/translations'
import { LoadedOrder } from '#/orders/details/LoadedOrder'
import { Screen } from '#/ui/Screen'

type DetailsPageProps = ComponentProps<typeof LoadedOrder> & { footer?: ReactNode }

/** The frame of an order's page. Its header is there before the order is loaded, so that there is always a way back. */
export const DetailsPage = ({ footer, ...order }: DetailsPageProps) => (
  <Screen title={`${t('order')} # ${order.orderID}`} footer={footer} style={{ gap: 12 }}>
    <LoadedOrder {...order} />
  </Screen>
)
