import { StyleSheet, View } from 'react-native'
import { useBackKey, useGoBack, useOpenRoute, useParams } from '#/core/navigation'
import { language, type TextKey, t } from '#/core/translations'
import { Card } from '#/ui/Card'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** The terms for workers who load and unload. There are more of them in Arabic than in the other languages. */
export default function HelperTermsScreen() {
  const screen = useParams('HelperTermsScreen')?.screen
  const openRoute = useOpenRoute()
  const goBack = useGoBack()
  const backNavigationHandler = () => (screen ? openRoute(screen, { fromHelperTerms: true }) : goBack())
  useBackKey(backNavigationHandler)

  const count = language() === 'ara' ? 13 : 7
  return (
    <Screen header={<MainBackButtonHeader title={t('Helper_Terms')} onPress={backNavigationHandler} />}>
      <Card style={{ gap: 16 }}>
        {Array.from({ length: count }, (_, index) => t(`Term_${index + 1}` as TextKey)).map((term) => (
          <View key={term} style={styles.term}>
            <View style={styles.dot} />
            <Text style={{ flex: 1 }}>{term}</Text>
          </View>
        ))}
      </Card>
    </Screen>
  )
}

const styles = StyleSheet.create({
  term: { flexDirection: 'row', gap: 12 },
  dot: { width: 6, height: 6, marginTop: 8, borderRadius: 3, backgroundColor: colors.PRIMARY_GREEN },
})
