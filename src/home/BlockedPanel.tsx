import { Fragment } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import defaultPic from '#/assets/images/defaultPic.png'
import { keptTogether } from '#/core/digits'
import type { SupportCenter } from '#/core/records'
import { person } from '#/core/session'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { openLink } from '#/platform/links'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, touchSize } from '#/ui/theme'

/** Why the signed-in customer's account is blocked, and who can help. */
export function BlockedPanel({ supportCenters }: { supportCenters: SupportCenter[] | null }) {
  const profile = useProfile()
  return (
    <View style={styles.panel}>
      <Picture source={person.pic || defaultPic} width={90} height={90} fit="cover" style={styles.picture} />
      <Text variant="heading" align="center">
        {profile.userName}
      </Text>
      <Text size={16} font="bold" align="center" color={colors.HEADING}>
        {t(
          profile.status === 'tsuspend' ? 'Your_account_has_been_blocked_temporarily' : 'Your_account_has_been_blocked',
        )}
      </Text>
      {profile.reason && (
        <View style={styles.reason}>
          <Text align="center" color={colors.ERROR}>
            {keptTogether(profile.reason)}
          </Text>
        </View>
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
    <Text>{`${label} :\u00a0`}</Text>
    <Text ltr color={colors.PRIMARY_GREEN}>
      {value}
    </Text>
  </Touchable>
)

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 8 },
  picture: { borderRadius: 45, borderWidth: 1, borderColor: colors.LINE },
  reason: { alignSelf: 'stretch', padding: 12, borderRadius: 9, backgroundColor: colors.DEFAULT_BG_COLOR },
  support: {
    alignSelf: 'stretch',
    paddingTop: 12,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 9,
    borderColor: colors.LINE,
  },
  centers: { maxHeight: 120 },
  contact: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'center', minHeight: touchSize },
  divider: { height: 1, backgroundColor: colors.LINE },
})
