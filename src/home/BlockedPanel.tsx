import { Fragment } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { accountApi } from '#/account/api'
import { keptTogether } from '#/core/digits'
import { useLoad } from '#/core/screen'
import { customerID, person } from '#/core/session'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { openLink } from '#/platform/links'
import { Face } from '#/ui/Face'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, radii, touchSize } from '#/ui/theme'

/** Tells the customer why the account is blocked, and how to reach the support team. */
export function BlockedPanel() {
  const profile = useProfile()
  // Fails silently: without the support centres the panel still gives the reason.
  const { data: supportCenters } = useLoad(() => accountApi.supportCenters({ userID: customerID() }), {
    onError: () => {},
  })
  // A smaller picture on a low phone keeps the header in view. Its menu is the way to sign out.
  const size = useWindowDimensions().height < 700 ? 56 : 90
  return (
    <View style={styles.panel}>
      <Face hasRim picture={person.pic} size={size} />
      <Text variant="heading" align="center">
        {profile.userName}
      </Text>
      <Text variant="heading" font="bold" align="center">
        {t(
          profile.status === 'tsuspend' ? 'Your_account_has_been_blocked_temporarily' : 'Your_account_has_been_blocked',
        )}
      </Text>
      {profile.reason && (
        <ScrollView style={styles.reason} contentContainerStyle={{ padding: 12 }}>
          <Text align="center" color={colors.DANGER}>
            {keptTogether(profile.reason)}
          </Text>
        </ScrollView>
      )}
      {supportCenters && supportCenters.length > 0 && (
        <View style={styles.support}>
          <Text variant="heading" align="center">
            {t('Please_Contact_Support_team')}
          </Text>
          <ScrollView style={styles.centers} showsVerticalScrollIndicator={false}>
            {supportCenters.map(({ contactNumber, contactMail }, index) => (
              <Fragment key={`${contactNumber} ${contactMail}`}>
                {index > 0 && <View style={styles.divider} />}
                <Contact label={t('Contact_us')} value={contactNumber} link={`tel:${contactNumber}`} />
                <Contact
                  label={t('Email')}
                  value={contactMail}
                  link={`mailto:${contactMail}?subject=${encodeURIComponent('Help regarding account block')}`}
                />
              </Fragment>
            ))}
          </ScrollView>
        </View>
      )}
    </View>
  )
}

const Contact = ({ label, value, link }: { label: string; value: string; link: string }) => (
  <Touchable accessibilityRole="link" onPress={() => openLink(link)} style={styles.contact}>
    <Text>
      {`${label} : `}
      <Text ltr color={colors.PRIMARY_GREEN}>
        {value}
      </Text>
    </Text>
  </Touchable>
)

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 8 },
  reason: {
    alignSelf: 'stretch',
    flexGrow: 0,
    maxHeight: 72,
    borderRadius: radii.control,
    backgroundColor: colors.DEFAULT_BG_COLOR,
  },
  support: {
    alignSelf: 'stretch',
    paddingTop: 12,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radii.control,
    borderColor: colors.LINE,
  },
  centers: { maxHeight: 2 * touchSize },
  contact: { justifyContent: 'center', minHeight: touchSize },
  divider: { height: 1, backgroundColor: colors.LINE },
})
