import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isAtStart, useOnFocus } from '#/core/navigation'
import { codePushUpdateAction, dispatch, receivedBytesAction, totalBytesAction, useStore } from '#/core/store'
import { t } from '#/core/translations'
import type { AppUpdate } from '#/platform/types'
import { findUpdate } from '#/platform/updates'
import { FullButton } from '#/ui/FullButton'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { colors } from '#/ui/theme'
import { useOnceInFront } from '#/ui/useOnceInFront'

/** Whether the update was offered already. It is offered again only if it could not be installed. */
let wasOffered = false

/**
 * Offers an update of the app's scripts, loads it, and restarts the app with it. This happens only on the first screen of
 * the Home tab, while nothing is open there or in another tab: the restart would lose a form, or the result of a payment.
 */
export function DownloadUpdate() {
  const { onceInFront } = useOnceInFront()
  const [offered, setOffered] = useState<AppUpdate>()
  const isDownloading = useStore((state) => state.isCodePushUpdate === true)

  const codePushHandler = async () => {
    if (wasOffered || !isAtStart()) return
    const update = await findUpdate().catch(logFailure)
    if (!update) return
    onceInFront(() => {
      if (wasOffered || !isAtStart()) return
      wasOffered = true
      setOffered(update)
    })
  }
  useOnFocus(() => void codePushHandler())

  const install = async () => {
    setOffered(undefined)
    dispatch(codePushUpdateAction(true))
    const restart = await offered?.download(showProgress).catch(logFailure)
    dispatch(codePushUpdateAction(false))
    onceInFront(() => {
      wasOffered = false
      if (restart && isAtStart()) void restart().catch(logFailure)
    })
  }

  return (
    <>
      <Sheet
        open={offered !== undefined}
        isUnasked
        locked={offered?.isMandatory}
        onClose={() => setOffered(undefined)}
        title={t('Update_available')}
      >
        <Text align="center" style={styles.question}>
          {t(
            offered?.isMandatory
              ? 'An_update_is_available_that_must_be_installed'
              : 'An_update_is_available_Would_you_like_to_install_it',
          )}
        </Text>
        <FullButton text={t(offered?.isMandatory ? 'Continue' : 'Install')} onPress={install} />
        {!offered?.isMandatory && <TextButton text={t('Ignore')} onPress={() => setOffered(undefined)} />}
      </Sheet>
      <Sheet open={isDownloading} locked label={t('Downloading_latest_update')}>
        <Progress />
      </Sheet>
    </>
  )
}

const logFailure = (failure: unknown) =>
  console.info('no update:', failure instanceof Error ? failure.message : failure)

function showProgress({ totalBytes, receivedBytes }: { totalBytes: number; receivedBytes: number }) {
  dispatch(totalBytesAction(totalBytes))
  dispatch(receivedBytesAction(receivedBytes))
}

const megabytes = (bytes: number | undefined) => `${((bytes ?? 0) / 2 ** 20).toFixed(2)} MB`

/** Shows how much of the update is downloaded. */
function Progress() {
  const { totalBytes, receivedBytes } = useStore((state) => state.codePushDownloadSize)
  const percent = Math.round(((receivedBytes || 0) * 100) / (totalBytes || 1))
  return (
    <>
      <Text variant="heading" align="center" style={styles.heading}>
        {t('Downloading_latest_update')}
      </Text>
      <Text align="center" ltr>
        {`${megabytes(receivedBytes)}\u00a0/\u00a0${megabytes(totalBytes)}`}
      </Text>
      <View role="progressbar" aria-valuenow={percent} aria-valuemin={0} aria-valuemax={100} style={styles.track}>
        <View style={[styles.fill, { width: `${percent}%` }]} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  question: { paddingVertical: 16 },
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
