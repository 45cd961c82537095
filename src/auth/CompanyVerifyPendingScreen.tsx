import { useBackKey } from '#/core/navigation'
import { exitApp } from '#/platform/app'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** Tells a company that its verification is still pending. The back key closes the app. */
export default function CompanyVerifyPendingScreen() {
  useBackKey(exitApp)
  return (
    <Screen style={{ justifyContent: 'center' }}>
      <Text variant="row" align="center">
        Your company details is under verification. Please be patient
      </Text>
    </Screen>
  )
}
