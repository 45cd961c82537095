import { View } from 'react-native'
import type { PartialOrder } from '#/core/records'
import { t } from '#/core/translations'
import { openLink } from '#/platform/links'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { edge } from '#/ui/theme'

type ActualCustomerProps = {
  /** Null while the sheet is closed. */
  order: PartialOrder | null
  close: () => void
}

/** Shows a partner for whom he has prepared an order. */
export const ActualCustomer = ({ order, close }: ActualCustomerProps) => (
  <Sheet open={order !== null} onClose={close} title={t('Actual_Customer_details')}>
    {order && (
      <View style={{ gap: edge, alignItems: 'flex-start' }}>
        <View style={{ alignItems: 'flex-start' }}>
          <Text variant="label">{t('Customer_mobile_number')}</Text>
          <TextButton
            text={order.actualCustomerMobileNumber}
            size={16}
            onPress={() => void openLink(`tel:${order.actualCustomerMobileNumber}`)}
          />
        </View>
        {order.actualCustomerName && <Fact name={t('Customer_name')} text={order.actualCustomerName} />}
        {order.actualCustomerEmail && <Fact name={t('Customer_Email')} text={order.actualCustomerEmail} />}
      </View>
    )}
  </Sheet>
)

const Fact = ({ name, text }: { name: string; text: string }) => (
  <View style={{ gap: 4 }}>
    <Text variant="label">{name}</Text>
    <Text variant="row">{text}</Text>
  </View>
)
