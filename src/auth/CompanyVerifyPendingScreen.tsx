import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { exitApp, onBackKey } from '#/platform/app'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** Says that a company has to wait for its verification: the back key leaves the app. */
export default function CompanyVerifyPendingScreen() {
  const navigation = useNavigation()
  useEffect(
    () =>
      onBackKey(() => {
        if (!navigation.isFocused()) return false
        exitApp()
        return true
      }),
    [navigation],
  )
  return (
    <Screen style={{ justifyContent: 'center' }}>
      <Text size={16} align="center">
        Your company details is under verification. Please be patient
      </Text>
    </Screen>
  )
}
