import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormOverMap } from '#/booking/FormOverMap'
import { ContractFields } from '#/contracts/MonthlyContractMapScreen/ContractFields'
import { ContractSheets } from '#/contracts/MonthlyContractMapScreen/ContractSheets'
import { useContractForm } from '#/contracts/MonthlyContractMapScreen/useContractForm'
import { useGoBack } from '#/core/navigation'
import { t } from '#/core/translations'
import { useHomeStart } from '#/home/homeStart'
import { PickupBox } from '#/places/PickupBox'
import { usePickupPoint } from '#/places/usePickupPoint'
import { askTracking } from '#/platform/tracking'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { MapType } from '#/ui/map/MapType'
import { useIsLow } from '#/ui/useIsLow'

/** The map for the address of the contract, and the form below it. */
export function ContractMap() {
  const goBack = useGoBack()
  const isLow = useIsLow()
  const point = usePickupPoint({ isOrder: false })
  const steps = useContractForm(point)
  const start = useHomeStart({ readsAnew: true })

  const onStart = useEffectEvent(() => {
    void askTracking()
    void point.getUserLocation()
    void start()
  })
  useEffect(() => onStart(), [])

  return (
    <>
      <FormOverMap
        point={{
          firstRegion: point.firstRegion,
          pin: {
            ...point.pin,
            onDrag: () => {
              steps.giveUpPrice()
              point.pin.onDrag()
            },
          },
        }}
        // On a low screen, the space between the box and the form is too low for the label.
        label={isLow ? undefined : t('Pick_up')}
        raise={isLow ? 56 : 64}
        header={<MainBackButtonHeader title={t('Request_Truck_For_Month')} isCurve isCurveBottom onPress={goBack} />}
        top={
          // The form leaves no room below the box on a low screen.
          <View pointerEvents="box-none" style={isLow && styles.row}>
            <View style={isLow && { flex: 1 }}>
              <PickupBox
                pickup={point.pickup?.location}
                label={t('Address')}
                prompt={t('Select_rental_city')}
                error={steps.isMissing('address')}
                onPress={() => steps.setSheet('city')}
              />
            </View>
            <MapType containerStyles={isLow && { marginTop: 0, alignSelf: 'center' }} />
          </View>
        }
      >
        <ContractFields steps={steps} isCalled={point.isBusy} gap={isLow ? 4 : 8} />
      </FormOverMap>
      <ContractSheets
        steps={steps}
        updateSelectedLocation={(place) => {
          steps.giveUpPrice()
          point.takePlace(place)
        }}
      />
    </>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8 } })
