import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, StatusBar, StyleSheet, View } from 'react-native'
import splash from '#/assets/animations/splash.json'
import splashRightToLeft from '#/assets/animations/splashRightToLeft.json'
import tryAgain from '#/assets/images/Try_again.png'
import { ifAnswered } from '#/core/client'
import { config } from '#/core/config'
import { reasonOf } from '#/core/DropDownHolder'
import { enter } from '#/core/navigation'
import { useAfterInterruption } from '#/core/screen'
import { checkUser, clearSession, signedInUser, treeOf } from '#/core/session'
import { appUpdateAction, dispatch } from '#/core/store'
import { t } from '#/core/translations'
import { Animation } from '#/platform/Animation'
import { isRightToLeft } from '#/platform/direction'
import { isOnline } from '#/platform/network'
import { phone } from '#/platform/phone'
import { publishedVersion } from '#/platform/storeVersion'
import { FullButton } from '#/ui/FullButton'
import { Picture } from '#/ui/Picture'
import { SpokenText } from '#/ui/SpokenText'
import { colors, edge } from '#/ui/theme'

type FirstRoute = 'Auth' | 'AppStack' | 'AppStackCompany'

/**
 * The first screen at every start. While the splash animation plays, it finds out which screen comes next: the sign-in,
 * one of the two signed-in trees, or an unfinished registration.
 */
export default function AuthLoadingScreen() {
  const [connection, setConnection] = useState(true)
  const [isChecking, setIsChecking] = useState(false)
  /** The splash animation has ended, but the services have not answered yet. */
  const [isLate, setIsLate] = useState(false)
  /** The error text of the services, shown above the button to try again. */
  const [refusal, setRefusal] = useState<string>()
  const isLogoDone = useRef(false)
  const chosen = useRef<FirstRoute>(null)

  /** Opens a route as soon as the splash animation has ended. */
  const navigationController = (name: FirstRoute) => {
    chosen.current = name
    setRefusal(undefined)
    if (isLogoDone.current) enter(name)
  }

  const onSplashEnd = () => {
    isLogoDone.current = true
    if (chosen.current) enter(chosen.current)
    else setIsLate(true)
  }

  const getUserDetails = async (userID: string) => {
    const check = await ifAnswered(checkUser(userID, clearSession))
    if (check?.outcome === 'accepted') navigationController(treeOf(check.user.registeredAs))
    else if (check?.outcome === 'ended') navigationController('Auth')
    else if (check?.outcome === 'unregistered') enter('AuthLoading', { screen: 'CompanyDetailsScreen' })
    else setRefusal(reasonOf(check?.error))
  }

  const checkNetwork = async () => {
    setIsChecking(true)
    if (await isOnline().catch(() => false)) {
      setConnection(true)
      const userID = signedInUser()
      if (userID) await getUserDetails(userID)
      else navigationController('Auth')
      // Only now, since a sign-out would empty the store.
      void checkAppVesion()
    } else {
      // The offline page replaces the splash animation, so its end never comes.
      isLogoDone.current = true
      setRefusal(undefined)
      setConnection(false)
    }
    setIsChecking(false)
  }

  const begin = useEffectEvent(() => void checkNetwork())
  useEffect(() => begin(), [])
  const hasFailed = !connection || refusal !== undefined
  useAfterInterruption(() => {
    if (hasFailed && !isChecking) void checkNetwork()
  })

  return (
    <View style={styles.page}>
      <StatusBar barStyle={connection ? 'dark-content' : 'light-content'} />
      {connection ? (
        <Animation
          source={isRightToLeft() ? splashRightToLeft : splash}
          autoPlay
          loop={false}
          onFinish={onSplashEnd}
          style={styles.splash}
        />
      ) : (
        <View style={styles.offline}>
          <Picture source={tryAgain} width={200} height={200} />
          <SpokenText size={20} color={colors.WHITE_COLOR} align="center">
            {t('No_Internet_connection_found_Check_your_connection')}
          </SpokenText>
        </View>
      )}
      {connection && isLate && !refusal && (
        <ActivityIndicator size="large" color={colors.PRIMARY_GREEN} style={[styles.foot, styles.late]} />
      )}
      {hasFailed && (
        <View style={[styles.retry, connection && styles.foot]}>
          {connection && refusal && !isChecking && <SpokenText align="center">{refusal}</SpokenText>}
          <FullButton text={t('Try_again')} loading={isChecking} onPress={() => void checkNetwork()} />
        </View>
      )}
    </View>
  )
}

/** Looks for a newer version in the store. If there is one, the home screens only show their update notice. */
async function checkAppVesion() {
  const current = phone.os === 'android' ? config.CURRENT_VERSION_ANDROID : config.CURRENT_VERSION_IOS
  const store = await ifAnswered(publishedVersion({ country: 'SA', appID: 'com.tovrak', current }))
  dispatch(appUpdateAction(store !== undefined && store.version !== current && store.isNeeded !== false))
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: colors.WHITE_COLOR },
  splash: { width: '100%', aspectRatio: 16 / 9 },
  offline: {
    flex: 2,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    paddingHorizontal: 24,
    backgroundColor: colors.PRIMARY_GREEN,
  },
  retry: { flex: 1, justifyContent: 'flex-end', gap: edge, padding: 24 },
  late: { marginBottom: 48 },
  foot: { position: 'absolute', bottom: 0, start: 0, end: 0 },
})
