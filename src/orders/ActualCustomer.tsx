import { StyleSheet, View } from 'react-native'
import type { RequestedOrder } from '#/core/records'
import { t } from '#/core/translations'
import { openLink } from '#/platform/links'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, touchSize } from '#/ui/theme'

/** The customer for whom a partner has booked. Pressing the number calls the customer. */
export function ActualCustomer({ order }: { order: RequestedOrder }) {
  const { actualCustomerMobileNumber: number = '', actualCustomerName: name, actualCustomerEmail: email } = order
  return (
    <View style={{ gap: 12, alignItems: 'flex-start' }}>
      <Touchable accessibilityLabel={number} onPress={() => void openLink(`tel:${number}`)} style={styles.number}>
        <Text variant="label">{t('Customer_mobile_number')}</Text>
        <Text ltr variant="row" color={colors.PRIMARY_GREEN}>
          {number}
        </Text>
      </Touchable>
      {name && <Fact name={t('Customer_name')} text={name} />}
      {email && <Fact name={t('Customer_Email')} text={email} />}
    </View>
  )
}

const Fact = ({ name, text }: { name: string; text: string }) => (
  <View style={{ gap: 4 }}>
    <Text variant="label">{name}</Text>
    <Text variant="row">{text}</Text>
  </View>
)

const styles = StyleSheet.create({ number: { minHeight: touchSize, gap: 4 } })
