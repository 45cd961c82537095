import { StyleSheet, View } from 'react-native'
import gps from '#/assets/images/gps.png'
import location from '#/assets/images/location.png'
import { t } from '#/core/translations'
import type { PositionNotice } from '#/places/useDevicePosition'
import { openSettings } from '#/platform/links'
import { FullButton } from '#/ui/FullButton'
import { Picture } from '#/ui/Picture'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'

type PositionNoticesProps = {
  notice: PositionNotice | undefined
  closeNotice: () => void
  /** Called when the customer opens the phone's settings. */
  onSettings?: () => void
}

/** Explains why the phone's position cannot be read, and opens the phone's settings. */
export function PositionNotices({ notice, closeNotice, onSettings }: PositionNoticesProps) {
  const title = t(notice === 'gps' ? 'Kindly_turn_on_the_GPS' : 'Allow_location_permissions')
  return (
    <Sheet open={!!notice} onClose={closeNotice} from="left" label={title}>
      <View style={styles.content}>
        <Picture source={notice === 'gps' ? gps : location} width={120} height={120} />
        <Text variant="heading" align="center">
          {title}
        </Text>
        <Text align="center">
          {t('We_need_your_location_permission_to_get_current_location_and_display_maps_at_your_location')}
        </Text>
        <FullButton
          text={t('Go_to_settings')}
          style={styles.button}
          onPress={() => {
            closeNotice()
            onSettings?.()
            void openSettings(notice === 'gps' ? 'location' : 'app')
          }}
        />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 12 },
  button: { marginTop: 8 },
})
