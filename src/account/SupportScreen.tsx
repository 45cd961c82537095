import { StyleSheet, View } from 'react-native'
import { accountApi } from '#/account/api'
import whatsAppIcon from '#/assets/images/whatsAppIcon.png'
import { config } from '#/core/config'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { openLink } from '#/platform/links'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { Icon, type IconName } from '#/ui/Icon'
import { Waiting } from '#/ui/PageState'
import { Picture } from '#/ui/Picture'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, edge, touchSize } from '#/ui/theme'

/** Leads to the support team by WhatsApp, phone or e-mail. */
export default function SupportScreen() {
  // Fails silently: without the support centre's number and address the page still has the WhatsApp button.
  const { data, isLoading } = useLoad(() => accountApi.supportCenters({ userID: signedInUser() ?? '' }), {
    onError: () => {},
  })
  const supportCenter = data?.[0]

  const openWhatsApp = async () => {
    if (await openLink(config.SUPPORT_CHAT_LINK)) return
    DropDownHolder.alert('warn', '', t('Either_permission_denied_or_you_dont_have_WhatsApp_in_your_device'))
  }

  if (isLoading) {
    return (
      <Screen>
        <Waiting />
      </Screen>
    )
  }
  return (
    <Screen style={styles.page}>
      <Text variant="title" align="center">
        {t('How_can_we_help_you')}
      </Text>
      <Picture source={whatsAppIcon} width={80} height={80} />
      <Text align="center" style={{ width: '60%' }}>
        {t('For_better_support_please_contact_in_whats_app')}
      </Text>
      <FullButton
        text={t('Click_to_connect_on_whatsApp')}
        onPress={() => void openWhatsApp()}
        textProps={{ size: 16, font: 'medium', rtl: { size: 18, font: 'bold' } }}
      />
      {supportCenter && (
        <Card style={styles.contacts}>
          <Contact
            icon="phone"
            label={t('Call_Us')}
            value={supportCenter.contactNumber}
            link={`tel:${supportCenter.contactNumber}`}
          />
          <View style={styles.divider} />
          <Contact
            icon="mail"
            label={t('Send_Us_Email')}
            value={supportCenter.contactMail}
            link={`mailto:${supportCenter.contactMail}?subject=Help!`}
          />
        </Card>
      )}
    </Screen>
  )
}

type ContactProps = { icon: IconName; label: string; value: string; link: string }

const Contact = ({ icon, label, value, link }: ContactProps) => (
  <Touchable accessibilityRole="link" onPress={() => void openLink(link)} style={styles.contact}>
    <View style={styles.disc}>
      <Icon name={icon} size={22} />
    </View>
    <View style={{ flex: 1 }}>
      <Text variant="heading">{label}</Text>
      <Text ltr color={colors.PRIMARY_GREEN}>
        {value}
      </Text>
    </View>
  </Touchable>
)

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: edge, paddingVertical: 24 },
  contacts: { alignSelf: 'stretch', marginTop: 8, padding: 0 },
  contact: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: edge },
  disc: { ...disc(touchSize), backgroundColor: colors.LINE },
  divider: { height: 1, backgroundColor: colors.LINE },
})
