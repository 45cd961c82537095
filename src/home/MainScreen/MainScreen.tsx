import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import contractImage from '#/assets/images/contract_image_n.png'
import tripPackageImage from '#/assets/images/trip_package_image_n.png'
import { useOnFocus, useOpenRoute } from '#/core/navigation'
import { useNow } from '#/core/screen'
import { person } from '#/core/session'
import { dispatch, getState, StatubarTransulantAction, useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { DownloadUpdate } from '#/home/DownloadUpdate'
import { ExitPrompt, useExitPrompt } from '#/home/ExitPrompt'
import { useHomeStart } from '#/home/homeStart'
import { greeting } from '#/home/MainScreen/greeting'
import { PageDots } from '#/home/MainScreen/PageDots'
import { BookNowCard, ServiceCard } from '#/home/MainScreen/ServiceCard'
import { useDashboardRecords } from '#/home/MainScreen/useDashboardRecords'
import { PureList } from '#/home/stories/PureList'
import { TopMenuSheet } from '#/home/TopMenuSheet'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors, edge } from '#/ui/theme'

/** The dashboard of companies and guests. */
export default function MainScreen() {
  const profile = useProfile()
  const window = useWindowDimensions()
  const time = useNow()
  const openRoute = useOpenRoute()
  const [isMenuOpen, setIsMenuOpen] = useState(false)
  const [currentIndex, setCurrentIndex] = useState(0)
  const dynamicImagesList = useDashboardRecords()
  const exitPrompt = useExitPrompt({ onBack: true })
  const start = useHomeStart()

  useOnFocus(() => void start())

  useEffect(() => {
    dispatch(StatubarTransulantAction(true))
    return () => void dispatch(StatubarTransulantAction(false))
  }, [])

  const openTripPackages = () => {
    person.serviceType = 'Tovrak'
    // Opens the list too while the number of packages is not known yet.
    const hasNone = !profile.userID || getState().tripCountReducer === 0
    openRoute(hasNone ? 'MonthlyTripForm' : 'MonthlyTrip')
  }
  const openBookingForm = () => {
    person.serviceType = 'Tovrak'
    openRoute('HomeScreen')
  }

  return (
    <Screen
      scrolls={false}
      header={
        <MainBackButtonHeader
          title={t(greeting(time))}
          name={profile.userName || 'guest'}
          isHome
          isCurve
          onPress={() => setIsMenuOpen(true)}
        />
      }
    >
      <View style={styles.panel}>
        <ScrollView contentContainerStyle={styles.content}>
          <BookNowCard onPress={openBookingForm} />
          <Row gap={12} style={[styles.padded, { alignItems: 'stretch' }]}>
            <ServiceCard
              title={t('Trips_package')}
              text={t('Number_of_trips_Per_month')}
              image={tripPackageImage}
              onPress={openTripPackages}
            />
            <ServiceCard
              title={t('Monthly_rent')}
              text={t('Rent_truck_for_whole_month')}
              image={contractImage}
              onPress={() => openRoute('MonthlyContractMapScreen')}
            />
          </Row>
          <View style={{ height: Math.min(window.height * 0.38, 450) }}>
            <Row apart style={[styles.padded, styles.heading]}>
              <Text size={18} font="medium" rtl={{ size: 22, font: 'bold' }} color={colors.HEADING}>
                {t('Explore_Features')}
              </Text>
              <PageDots count={dynamicImagesList.length} currentIndex={currentIndex} />
            </Row>
            <PureList dynamicImagesList={dynamicImagesList} onIndexChange={setCurrentIndex} />
          </View>
        </ScrollView>
      </View>
      <TopMenuSheet open={isMenuOpen} onClose={() => setIsMenuOpen(false)} hasContracts />
      <DownloadUpdate />
      <ExitPrompt {...exitPrompt} hasCross />
    </Screen>
  )
}

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    marginTop: -20,
    borderTopStartRadius: 20,
    borderTopEndRadius: 20,
    overflow: 'hidden',
    backgroundColor: colors.DEFAULT_BG_COLOR,
  },
  content: { paddingTop: 20, gap: 12 },
  padded: { paddingHorizontal: edge },
  heading: { minHeight: 40 },
})
