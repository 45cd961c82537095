import type { ComponentProps, ReactNode } from 'react'
import { t } from '#/core/translations'
import { LoadedOrder } from '#/orders/details/LoadedOrder'
import { Screen } from '#/ui/Screen'

type DetailsPageProps = ComponentProps<typeof LoadedOrder> & { footer?: ReactNode }

/** The frame of an order's page. Its header is there before the order is loaded, so that there is always a way back. */
export const DetailsPage = ({ from, orderID, footer, children }: DetailsPageProps) => (
  <Screen title={from.data ? `${t('order')} # ${orderID}` : t('order')} footer={footer} style={{ gap: 12 }}>
    <LoadedOrder from={from} orderID={orderID}>
      {children}
    </LoadedOrder>
  </Screen>
)
