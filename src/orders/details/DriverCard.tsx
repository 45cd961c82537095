import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import track from '#/assets/images/Order/track.png'
import { config } from '#/core/config'
import { labelled } from '#/core/language'
import type { DriverOffer } from '#/core/records'
import { t } from '#/core/translations'
import { openLink } from '#/platform/links'
import { Card } from '#/ui/Card'
import { Face } from '#/ui/Face'
import { Icon } from '#/ui/Icon'
import { nameFrom } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, touchSize } from '#/ui/theme'

type DriverCardProps = {
  offer: DriverOffer
  /** Shown at the end of the line with the name. */
  end?: ReactNode
  /** Shows the button to call. A completed trip does not need it. */
  hasCall?: boolean
  onTrack?: () => void
  /** The progress of the trip, and the buttons below it. */
  children: ReactNode
}

/** A driver of an order, with the buttons to call and to track. */
export function DriverCard({ offer, end, hasCall = false, onTrack, children }: DriverCardProps) {
  const code = (
    <Text variant="label" style={{ flexShrink: 0 }}>
      {t('Driver_Code')}&nbsp;{offer.driverID}
    </Text>
  )
  return (
    <Card style={{ gap: 4 }}>
      <Row apart style={styles.line}>
        <Row style={{ flexShrink: 1 }}>
          <Face picture={offer.profilePic} size={28} />
          <Text font="medium" color={colors.HEADING}>
            {offer.driverName}
          </Text>
        </Row>
        {hasCall ? end : code}
      </Row>
      {hasCall && (
        <Row apart>
          {/* Drivers are called through the service's own number. */}
          <Touchable
            accessibilityLabel={nameFrom(t('Call'), offer.driverName)}
            onPress={() => void openLink(`tel:${config.HARDCODED_DRIVER_NUMBER}`)}
            style={styles.link}
          >
            <Icon name="phone" size={18} color={colors.PRIMARY_GREEN} />
            <Text color={colors.PRIMARY_GREEN}>{t('Call')}</Text>
          </Touchable>
          {code}
        </Row>
      )}
      <Row apart>
        <Touchable
          accessibilityLabel={nameFrom(t('Track_in_map'), offer.driverName)}
          disabled={!onTrack}
          onPress={onTrack}
          style={styles.link}
        >
          <Picture source={track} width={18} height={18} />
          <Text color={colors.PRIMARY_GREEN}>{t('Track_in_map')}</Text>
        </Touchable>
        <Text variant="label">{labelled(t('PLATE_NO'), offer.plateNumber)}</Text>
      </Row>
      <View style={styles.rest}>{children}</View>
    </Card>
  )
}

const styles = StyleSheet.create({
  line: { minHeight: touchSize },
  link: { minHeight: touchSize, flexDirection: 'row', alignItems: 'center', gap: 8 },
  rest: { gap: 12, paddingTop: 12, borderTopWidth: 1, borderTopColor: colors.LINE },
})
