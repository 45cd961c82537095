import type { ComponentProps } from 'react'
import { View } from 'react-native'
import type { DriverOffer } from '#/core/records'
import { t } from '#/core/translations'
import { PlacedCard } from '#/orders/details/blocks'
import { lacksDrivers } from '#/orders/details/bundle'
import { DriverDocuments } from '#/orders/details/DriverDocuments'
import { Notice } from '#/ui/Notice'

type DriverNeedsProps = ComponentProps<typeof DriverDocuments> & { offers: DriverOffer[] }

/** Stands above an order until its delivery: says whether a driver is still missing, and takes notes for the drivers. */
export const DriverNeeds = ({ offers, ...documents }: DriverNeedsProps) => (
  <View style={{ gap: 12 }}>
    {lacksDrivers(documents.order, offers) && <PlacedCard text={t('Driver_data_before_or_during_loading_time')} />}
    <Notice text={t('TOVRAK_is_not_responsible')} />
    <DriverDocuments {...documents} />
  </View>
)
