import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, touchSize } from '#/ui/theme'

type AgreementProps = { before: string; link: string; after?: string; userID?: string }

/** A sentence with a link to the terms of use. Pressing any word of it opens them. */
export function Agreement({ before, link, after = '', userID }: AgreementProps) {
  const openRoute = useOpenRoute()
  return (
    <Touchable
      accessibilityRole="link"
      accessibilityLabel={link}
      onPress={() => openRoute('TermsScreen', { userID })}
      style={{ minHeight: touchSize, justifyContent: 'center' }}
    >
      <Text variant="secondary" align="center">
        {`${before}\u00a0`}
        <Text variant="secondary" color={colors.PRIMARY_GREEN}>
          {link.replaceAll(' ', '\u00a0')}
        </Text>
        {`\u00a0${after}`}
      </Text>
    </Touchable>
  )
}

/** Says that creating an account means agreeing to the terms. */
export const AccountAgreement = () => (
  <Agreement before={t('By_creating_account_you_will_agree_our')} link={t('Terms_and_conditions')} />
)
