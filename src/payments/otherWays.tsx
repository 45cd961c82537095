import { ActivityIndicator, StyleSheet } from 'react-native'
import applebutton from '#/assets/images/applebutton.png'
import stcPay from '#/assets/images/stcPay.png'
import { t } from '#/core/translations'
import { phone } from '#/platform/phone'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, radii } from '#/ui/theme'

/** Buttons for the ways to pay without a saved card. */

type WayProps = { onPress: () => void }

export const StcPayRow = ({ onPress }: WayProps) => (
  <Touchable accessibilityLabel={t('STC_PAY')} onPress={onPress} style={styles.stcPay}>
    <Text variant="row" style={{ flex: 1 }}>
      {t('STC_PAY')}
    </Text>
    <Picture source={stcPay} width={28} height={28} />
  </Touchable>
)

/** Shown only on iPhones. `loading` shows a spinner: Apple's sheet can close long before the service answers. */
export const ApplePayButton = ({ onPress, loading }: WayProps & { loading: boolean }) =>
  phone.os === 'ios' && (
    <Touchable
      accessibilityLabel={t('Apple_pay')}
      accessibilityState={{ disabled: loading, busy: loading }}
      disabled={loading}
      onPress={onPress}
      style={styles.applePay}
    >
      {loading ? (
        <ActivityIndicator color={colors.WHITE_COLOR} />
      ) : (
        <Picture source={applebutton} width="100%" height={50} fit="cover" />
      )}
    </Touchable>
  )

const styles = StyleSheet.create({
  // The text begins below that of `AddCardRow`.
  stcPay: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 8, paddingStart: 32 },
  applePay: {
    height: 50,
    justifyContent: 'center',
    borderRadius: radii.control,
    overflow: 'hidden',
    backgroundColor: '#000',
  },
})
