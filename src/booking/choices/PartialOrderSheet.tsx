import { StyleSheet, View } from 'react-native'
import type { usePartialOrder } from '#/booking/choices/usePartialOrder'
import type { BookingDraft } from '#/booking/draft'
import { draftFromPartialOrder } from '#/booking/partialOrder'
import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Icon } from '#/ui/Icon'
import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type PartialOrderSheetProps = Pick<ReturnType<typeof usePartialOrder>, 'waiting' | 'closePartialOrder'> & {
  openDrops: (orderDetails: BookingDraft) => void
}

/** Tells the customer that a partner has prepared an order, which only lacks its drop points and its payment. */
export function PartialOrderSheet({ waiting, closePartialOrder, openDrops }: PartialOrderSheetProps) {
  const openRoute = useOpenRoute()
  const order = waiting?.order

  const goOn = () => {
    closePartialOrder()
    if (order) openDrops(draftFromPartialOrder(order))
    else openRoute('MyOrderScreen')
  }

  return (
    <Sheet open={!!waiting} isUnasked onClose={closePartialOrder} from="top" label={t('Note')} style={styles.panel}>
      <View style={styles.content}>
        <IconButton
          icon="cancel"
          label={nameOf('close')}
          color={colors.WHITE_COLOR}
          onPress={closePartialOrder}
          style={styles.cancel}
        />
        <Icon name="check-circle-outline" size={56} color={colors.WHITE_COLOR} />
        <Text variant="row" align="center" color={colors.WHITE_COLOR}>
          {[
            t('hello_You_have_a_shipment_from'),
            waiting?.partnerName,
            t('Please_select_Drop_location_and_Payment_mode_to_place_the_order'),
          ].join('\u00a0')}
        </Text>
        <FullButton
          text={t(order ? 'Select_Drop_Locations' : 'Continue')}
          color={colors.WHITE_COLOR}
          onPress={goOn}
          textProps={{ style: { color: colors.PRIMARY_GREEN } }}
        />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  panel: { backgroundColor: colors.PRIMARY_GREEN },
  content: { alignItems: 'center', gap: 16, paddingTop: 44 },
  cancel: { position: 'absolute', top: 0, end: -12 },
})
