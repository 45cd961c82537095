import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** What a new customer agrees to, with the way to read it. */
export function Agreement() {
  const openRoute = useOpenRoute()
  return (
    <Text align="center">
      {`${t('By_creating_account_you_will_agree_our')}\u00a0`}
      <Text color={colors.PRIMARY_GREEN} accessibilityRole="link" onPress={() => openRoute('TermsScreen')}>
        {t('Terms_and_conditions').replaceAll(' ', '\u00a0')}
      </Text>
    </Text>
  )
}
