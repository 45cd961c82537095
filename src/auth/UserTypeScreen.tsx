import { StyleSheet, View } from 'react-native'
import company from '#/assets/images/corporation.png'
import individual from '#/assets/images/user.png'
import { useOpenRoute } from '#/core/navigation'
import { t } from '#/core/translations'
import { ExitPrompt, useExitPrompt } from '#/home/ExitPrompt'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Picture } from '#/ui/Picture'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { Touchable } from '#/ui/Touchable'
import { colors, radii, shadows } from '#/ui/theme'

/** Asks a new customer which kind of account to create. */
export default function UserTypeScreen() {
  const openRoute = useOpenRoute()
  const exitPrompt = useExitPrompt({ onBack: true })
  return (
    <Screen header={<MainBackButtonHeader title={t('Select_type_of_user')} />} style={styles.page}>
      <View style={styles.choice}>
        <Text variant="title" align="center">
          {t('Select_type_of_user')}
        </Text>
        <View style={styles.kinds}>
          <Kind label={t('Individual')} picture={individual} onPress={() => openRoute('SignUpScreen')} />
          <Kind label={t('Company')} picture={company} onPress={() => openRoute('CompanyDetailsScreen')} />
        </View>
      </View>
      <TextButton text={t('Sign_Up_as_Tovrak_Partner')} onPress={() => openRoute('PartnerDetailsScreen')} />
      <ExitPrompt {...exitPrompt} hasCross />
    </Screen>
  )
}

type KindProps = { label: string; picture: number; onPress: () => void }

const Kind = ({ label, picture, onPress }: KindProps) => (
  <Touchable accessibilityLabel={label} onPress={onPress} style={styles.kind}>
    <Picture source={picture} width={64} height={64} />
    <Text variant="heading">{label}</Text>
  </Touchable>
)

const styles = StyleSheet.create({
  page: { justifyContent: 'space-between' },
  choice: { flexGrow: 1, justifyContent: 'center', gap: 32 },
  kinds: { flexDirection: 'row', gap: 16 },
  kind: {
    flex: 1,
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    borderRadius: radii.card,
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.card,
  },
})
