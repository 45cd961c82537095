import { StyleSheet, View } from 'react-native'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

const megabytes = (bytes: number | undefined) => `${((bytes ?? 0) / 2 ** 20).toFixed(2)} MB`

/** Shows how much of an update is downloaded. It is on several screens, and only the one in front shows it. */
export function DownloadUpdate({ isFocused }: { isFocused: boolean }) {
  const isDownloading = useStore((state) => state.isCodePushUpdate === true)
  const { totalBytes, receivedBytes } = useStore((state) => state.codePushDownloadSize)
  const percent = Math.round(((receivedBytes || 0) * 100) / (totalBytes || 1))

  return (
    <Sheet open={isDownloading && isFocused} locked label={t('Downloading_latest_update')}>
      <Text variant="heading" align="center" style={styles.heading}>
        {t('Downloading_latest_update')}
      </Text>
      <Text align="center" ltr>
        {`${megabytes(receivedBytes)}\u00a0/\u00a0${megabytes(totalBytes)}`}
      </Text>
      <View role="progressbar" aria-valuenow={percent} aria-valuemin={0} aria-valuemax={100} style={styles.track}>
        <View style={[styles.fill, { width: `${percent}%` }]} />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  heading: {
    paddingVertical: 12,
    marginBottom: 16,
    marginHorizontal: -20,
    borderBottomWidth: 1,
    borderBottomColor: colors.LINE,
  },
  track: {
    width: '75%',
    height: 6,
    alignSelf: 'center',
    marginVertical: 16,
    borderRadius: 3,
    overflow: 'hidden',
    backgroundColor: colors.GREEN_TINT,
  },
  fill: { height: 6, borderRadius: 3, backgroundColor: colors.PRIMARY_GREEN },
})
