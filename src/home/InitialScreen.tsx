import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import expressImage from '#/assets/images/ExpressOrderImg.png'
import fullOrderImage from '#/assets/images/FullOrder.png'
import logo from '#/assets/images/whiteLogoNoBG.png'
import { useOpenRoute, useParams } from '#/core/navigation'
import { endSession, person } from '#/core/session'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { ExitPrompt, useExitPrompt } from '#/home/ExitPrompt'
import { useHomeStart } from '#/home/homeStart'
import { TopMenuSheet } from '#/home/TopMenuSheet'
import { UpdateNotice } from '#/home/UpdateNotice'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Picture } from '#/ui/Picture'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** Asks whether the customer wants to send boxes or to book a whole truck. */
export default function InitialScreen() {
  const isSkip = useParams('InitialScreen')?.isSkip === true
  const isAppUpdate = useStore((state) => state.isAppUpdate)
  const openRoute = useOpenRoute()
  const [isMenuOpen, setIsMenuOpen] = useState(false)
  const exitPrompt = useExitPrompt({ onBack: true })
  const start = useHomeStart()

  const begin = useEffectEvent(async () => {
    const outcome = await start()
    if (outcome?.userID === null && !isSkip) await endSession()
  })
  useEffect(() => void begin(), [])

  const navigationHandler = (route: 'SelectShipmentScreen' | 'HomeScreen', serviceType: typeof person.serviceType) => {
    person.serviceType = serviceType
    openRoute(route)
  }

  if (isAppUpdate) return <UpdateNotice />
  return (
    <Screen
      header={
        <View>
          <MainBackButtonHeader isHome isCurveBottom onPress={() => setIsMenuOpen(true)} />
          <View style={styles.logo} pointerEvents="none">
            <Picture source={logo} width={120} height={40} label={t('tovrak')} />
          </View>
        </View>
      }
      style={styles.cards}
    >
      <Card style={styles.card}>
        <Picture source={expressImage} width="100%" height={130} turns />
        <Text align="center">
          {t(
            'With_this_service_you_may_send_shipments_of_certain_sizes_along_the_way_our_trucks_have_taken_door_to_door_no_warehouse_storing_or_delays',
          )}
        </Text>
        <FullButton
          text={t('Tovrak_Express')}
          onPress={() => navigationHandler('SelectShipmentScreen', 'TovrakExpress')}
        />
      </Card>
      <Card style={styles.card}>
        <Picture source={fullOrderImage} width="100%" height={130} turns />
        <Text align="center">{t('All_that_you_need_will_be_delivered_within_Saudi_Arabia')}</Text>
        <FullButton text={t('Book_Full_Truck')} onPress={() => navigationHandler('HomeScreen', 'Tovrak')} />
      </Card>
      <TopMenuSheet open={isMenuOpen} onClose={() => setIsMenuOpen(false)} />
      <ExitPrompt {...exitPrompt} hasCross />
    </Screen>
  )
}

const styles = StyleSheet.create({
  logo: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 10 },
  cards: { justifyContent: 'center', gap: 16 },
  card: { gap: 16 },
})
