import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { contractsApi, type MonthlyContractDetails } from '#/contracts/api'
import { DriverDetails } from '#/contracts/DriverDetails'
import { daysOfMonth } from '#/contracts/order'
import { labelled, planText, truckName } from '#/core/language'
import { useGoBack, useParams } from '#/core/navigation'
import { same, type TruckType } from '#/core/records'
import { useLoad } from '#/core/screen'
import { t, tText } from '#/core/translations'
import { socketEvents, useLiveEvents } from '#/notifications/liveEvents'
import { AgreementRow } from '#/plans/AgreementRow'
import { type Fact, Facts } from '#/plans/Facts'
import { planDay, tenureText } from '#/plans/plan'
import { Card } from '#/ui/Card'
import { Loaded } from '#/ui/Loaded'
import { OrderLocation } from '#/ui/OrderLocation'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors, edge } from '#/ui/theme'

/** A monthly contract with its agreement and its drivers. Live events keep it up to date. */
export default function ContractDetailsScreen() {
  const { contractID, contractDetails } = useParams('ContractDetailsScreen')
  const { userID, selectedTruckType } = contractDetails
  const details = useLoad(() => contractsApi.getMonthlyContractDetails({ userID, contractID }), {
    of: contractID,
    onReturn: true,
  })
  const navigation = useNavigation()
  const goBack = useGoBack()

  useLiveEvents((event, news) => {
    if (!same(news.userID, userID) || !same(news.contractID, contractID)) return
    if (event === socketEvents.CONTRACT_ASSIGNED) void details.catchUp()
    else if (event === socketEvents.CONTRACT_DRIVER_CANCELLED) details.change(withoutDriver(news.driverID))
    else if (event === socketEvents.CONTRACT_CANCELLED || event === socketEvents.CONTRACT_CLOSED)
      navigation.isFocused() && goBack()
  })

  return (
    <Screen title={t('Contract_Details')} style={{ gap: 12 }}>
      <Loaded from={details}>
        {(contract) => (
          <>
            <Card style={{ gap: 8 }}>
              <Text variant="heading">{labelled(t('Contract_NO'), contract.contractID)}</Text>
              <View>
                <OrderLocation locationPoint={t('Start')} orderArea={planText(contractDetails, 'city')} />
                <OrderLocation
                  locationPoint={t('Stop').trim()}
                  orderArea={t(contract.withinCity ? 'Within_the_city' : 'Within_city_OutSide_City')}
                  isStop
                />
              </View>
            </Card>
            <Card style={styles.truck}>
              <Row style={styles.band}>
                <Picture source={selectedTruckType?.imagePaths?.logo} width={56} height={28} turns />
                <Text color={colors.HEADING}>{planText(contract, 'truckSize')}</Text>
              </Row>
              <View style={styles.facts}>
                <Facts facts={factsOf(contract, selectedTruckType)} />
              </View>
            </Card>
            <AgreementRow id={contractID} ask={() => contractsApi.monthlyContractInvoice({ contractID })} />
            {contract.offers?.map((driver) => (
              <DriverDetails key={driver.driverID} driver={driver} />
            ))}
          </>
        )}
      </Loaded>
    </Screen>
  )
}

const factsOf = (contract: MonthlyContractDetails, type: TruckType | undefined): Fact[] => [
  [t('Truck_Size'), planText(contract, 'truckSize')],
  [t('Truck_Type'), type ? truckName(type) : contract.truckType],
  [t('Validity'), contract.contractTenure ? tenureText(contract.contractTenure / daysOfMonth) : ''],
  [t('Truck_QTY'), contract.trucksQty],
  [t('Load_Type'), tText(contract.loadType)],
  [t('Start_Date'), planDay(contract.contractStartDate, '/')],
  [t('End_Date'), planDay(contract.contractEndDate, '/')],
]

const withoutDriver = (driverID: string | undefined) => (contract: MonthlyContractDetails) => ({
  ...contract,
  offers: contract.offers?.filter((driver) => !same(driver.driverID, driverID)),
})

const styles = StyleSheet.create({
  truck: { padding: 0, overflow: 'hidden' },
  band: { paddingVertical: 8, paddingHorizontal: edge, backgroundColor: colors.LINE },
  facts: { gap: 10, padding: edge },
})
