import { useNavigation } from '@react-navigation/native'
import { useGoBack } from '#/core/navigation'
import { signOut } from '#/core/session'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Screen } from '#/ui/Screen'

/** Stands for a screen that is not there yet: it leads back, or offers to sign out where nothing lies behind it. */
export function ComingPage({ title }: { title?: string }) {
  const goBack = useGoBack()
  const canGoBack = useNavigation().canGoBack()
  return (
    <Screen header={title && <MainBackButtonHeader title={title} onPress={canGoBack ? goBack : undefined} />}>
      {canGoBack ? null : <FullButton text={t('Log_out')} onPress={() => void signOut()} />}
    </Screen>
  )
}
