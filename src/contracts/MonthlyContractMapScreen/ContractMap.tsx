import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { ContractFields } from '#/contracts/MonthlyContractMapScreen/ContractFields'
import { ContractSheets } from '#/contracts/MonthlyContractMapScreen/ContractSheets'
import { useContractForm } from '#/contracts/MonthlyContractMapScreen/useContractForm'
import { useGoBack } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { BlockedPanel } from '#/home/BlockedPanel'
import { DownloadUpdate } from '#/home/DownloadUpdate'
import { useHomeStart } from '#/home/homeStart'
import { PickupBox } from '#/places/PickupBox'
import { usePickupPoint } from '#/places/usePickupPoint'
import { askTracking } from '#/platform/tracking'
import { Card } from '#/ui/Card'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { MapType } from '#/ui/map/MapType'
import { PinnedMap } from '#/ui/map/PinnedMap'
import { colors, edge } from '#/ui/theme'
import { useIsLow } from '#/ui/useIsLow'

/** The map for the address of the contract, and the form below it. */
export function ContractMap() {
  const goBack = useGoBack()
  const isFocused = useIsFocused()
  const isLow = useIsLow()
  const profile = useProfile()
  const point = usePickupPoint({ isOrder: false })
  const steps = useContractForm(point)
  const start = useHomeStart({ readsAnew: true })

  const onStart = useEffectEvent(() => {
    void askTracking()
    void point.getUserLocation()
    void start()
  })
  useEffect(() => onStart(), [])

  const isBlocked = !!profile.userID && profile.status !== 'active'
  return (
    <View style={styles.screen}>
      <PinnedMap
        ref={point.map}
        region={point.firstRegion}
        label={t('Pick_up')}
        raise={isLow ? 34 : 64}
        onDrag={() => {
          steps.giveUpPrice()
          point.onDrag()
        }}
        onRest={point.onRest}
      />
      <MainBackButtonHeader title={t('Request_Truck_For_Month')} isCurve isCurveBottom onPress={goBack} />
      <View pointerEvents="box-none" style={styles.top}>
        <PickupBox
          pickup={point.pickup?.location}
          label={t('Address')}
          prompt={t('Select_rental_city')}
          error={steps.isMissing('address')}
          onPress={() => steps.setSheet('city')}
        />
        <MapType />
      </View>
      <View pointerEvents="box-none" style={styles.foot}>
        {isBlocked ? (
          <Card>
            <BlockedPanel />
          </Card>
        ) : (
          <ContractFields steps={steps} isCalled={point.isBusy} gap={isLow ? 4 : 8} />
        )}
      </View>

      <ContractSheets
        steps={steps}
        updateSelectedLocation={(place) => {
          steps.giveUpPrice()
          point.takePlace(place)
        }}
      />
      <DownloadUpdate isFocused={isFocused} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.DEFAULT_BG_COLOR },
  top: { position: 'absolute', top: 120, start: edge, end: edge },
  foot: { position: 'absolute', bottom: 10, start: edge, end: edge },
})
