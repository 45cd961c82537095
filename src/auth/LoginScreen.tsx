import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import type { LoginData } from '#/auth/api'
import { NumberField } from '#/auth/code/NumberField'
import { useNumberStep } from '#/auth/code/useNumberStep'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { postUserLocation } from '#/places/userLocation'
import { trackFirebase, trackStep } from '#/platform/analytics'
import { phone } from '#/platform/phone'
import { currentPosition } from '#/platform/position'
import { FullButton } from '#/ui/FullButton'
import { Logo } from '#/ui/Logo'
import { Screen } from '#/ui/Screen'
import { TextButton } from '#/ui/TextButton'
import { colors } from '#/ui/theme'

/** The first step of signing in: the mobile number. "Skip" opens the app for a guest. */
export default function LoginScreen() {
  const openRoute = useOpenRoute()
  const isFocused = useIsFocused()

  const { mobileNumber, field, isClicked, giveUp, validateMobileNumber } = useNumberStep({
    onError: (kind, text) => DropDownHolder.alert(kind, '', text),
    onCode: (loginData: LoginData) => {
      void postUserLocation(loginData)
      openRoute(phone.os === 'android' ? 'OTPScreen' : 'OTPScreenIOS', { loginData })
    },
  })

  useEffect(() => void currentPosition().catch(() => {}), [])
  useEffect(() => {
    if (!isFocused) giveUp()
  }, [isFocused, giveUp])

  const onSend = () => {
    trackStep('Get OTP')
    trackFirebase('LoginScreen', { id: mobileNumber })
    void validateMobileNumber()
  }

  const onSkip = () => {
    trackStep('Skip')
    openRoute('AppStackCompany', { isSkip: true })
  }

  return (
    <Screen isForm background={colors.WHITE_COLOR}>
      <View style={styles.skip}>
        <TextButton text={t('Skip')} size={16} onPress={onSkip} />
      </View>
      <Logo width={161} height={70} style={styles.logo} />
      <NumberField {...field} onSubmit={onSend} />
      <FullButton text={t('Send_otp')} loading={isClicked} onPress={onSend} style={styles.button} />
    </Screen>
  )
}

const styles = StyleSheet.create({
  skip: { alignItems: 'flex-end' },
  logo: { alignSelf: 'center', marginTop: 16, marginBottom: 32 },
  button: { marginTop: 8 },
})
