import { StyleSheet } from 'react-native'
import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { backwards, Icon } from '#/ui/Icon'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, radii, touchSize } from '#/ui/theme'

/** Leads to the current orders. It is shown while the customer has orders to pay on delivery. */
export function ActiveOrderStrip() {
  const openRoute = useOpenRoute()
  const openCurrentOrders = () => openRoute('Orders', { screen: 'MyOrderScreen', params: { index: 1 }, pop: true })
  return (
    <Touchable accessibilityLabel={t('Active_order')} onPress={openCurrentOrders} style={styles.strip}>
      <Text font="medium" color={colors.WHITE_COLOR} maxFontSizeMultiplier={1.1}>
        {t('Active_order')}
      </Text>
      <Icon name={backwards('arrow-forward', 'arrow-back')} size={20} color={colors.WHITE_COLOR} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  strip: {
    // As wide as its text only, so that it does not cover the pin on a low screen.
    marginEnd: 'auto',
    minHeight: touchSize,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderRadius: radii.card,
    backgroundColor: colors.PRIMARY_GREEN,
  },
})
