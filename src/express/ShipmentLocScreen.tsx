import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { config } from '#/core/config'
import { useGoBack, useOpenRoute, useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { digitsPattern } from '#/core/typing'
import { ConsigneeFields } from '#/express/ConsigneeFields'
import { consigneeRules } from '#/express/consignee'
import { AddressCard } from '#/places/AddressCard'
import { getRefKeys } from '#/places/geocoder'
import { PositionNotices } from '#/places/PositionNotices'
import { useCityPoint } from '#/places/useCityPoint'
import { BackButtonHeader } from '#/ui/BackButtonHeader'
import { FullButton } from '#/ui/FullButton'
import { ChoiceField } from '#/ui/form/ChoiceField'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { Icon } from '#/ui/Icon'
import { MapType } from '#/ui/map/MapType'
import { MyLocation } from '#/ui/map/MyLocation'
import { PinnedMap } from '#/ui/map/PinnedMap'
import { Row } from '#/ui/Row'
import { Sheet } from '#/ui/Sheet'
import { colors, edge } from '#/ui/theme'

/** Sets the exact point where boxes are picked up or delivered. For a delivery it also asks who receives them. */
export default function ShipmentLocScreen() {
  const { type, city, onGoBack } = useParams('ShipmentLocScreen')
  const isPickUp = type === 'pickUp'
  const openRoute = useOpenRoute()
  const goBack = useGoBack()
  const point = useCityPoint(config.ENVIRONMENT === 'qa' ? city.eng : `${city.eng}, saudi arabia`)
  const { place, firstRegion } = point
  const consignee = useMarkedForm({ name: null, mobileNumber: null }, consigneeRules, { mobileNumber: digitsPattern })
  const [isUserInfoModal, setIsUserInfoModal] = useState(false)

  const openSearch = () => openRoute('AutoCompleteLocScreen', { onGoBack: point.getSelectedLocation })

  const confirmPoint = () => {
    if (!place) openSearch()
    else if (isPickUp) returnStop()
    else setIsUserInfoModal(true)
  }

  const confirmConsignee = () => {
    if (consignee.validation()) returnStop()
  }

  const returnStop = () => {
    if (!place) return
    const { name, mobileNumber } = consignee.values()
    onGoBack({
      type,
      city,
      listOfCities: getRefKeys(place.components),
      listOfCountries: place.countries,
      selectedLocation: place.location,
      ...(name && mobileNumber && { name, mobileNumber }),
    })
    openRoute('SelectShipmentScreen')
  }

  return (
    <View style={styles.screen}>
      <PinnedMap {...point.pin} region={firstRegion} label={t(isPickUp ? 'Pickup' : 'drop')} />
      <View pointerEvents="box-none" style={styles.top}>
        <BackButtonHeader title={t(isPickUp ? 'Enter_Pick_up_location' : 'Enter_Delivey_location')} onPress={goBack} />
        <Row style={{ marginHorizontal: edge }}>
          <ChoiceField
            label={t('Search')}
            start={<Icon name="search" size={22} color={colors.SECONDARY} />}
            hasArrow={false}
            onPress={openSearch}
            style={{ flex: 1 }}
          />
          <MapType containerStyles={{ marginTop: 0, alignSelf: 'center' }} />
        </Row>
      </View>
      <AddressCard
        above={<MyLocation onPress={point.backToUserLoc} />}
        address={place?.location.address}
        text={t(place ? 'confirm' : isPickUp ? 'Pickup_Location' : 'Drop_Location')}
        loading={point.isBusy}
        onPress={confirmPoint}
      />

      <Sheet
        open={isUserInfoModal}
        onClose={() => setIsUserInfoModal(false)}
        title={t('Consignee_Information')}
        footer={<FullButton text={t('confirm')} onPress={confirmConsignee} />}
      >
        <View style={{ gap: 12 }}>
          <ConsigneeFields form={consignee} name="name" mobileNumber="mobileNumber" autoFocus />
        </View>
      </Sheet>
      <PositionNotices {...point.position} />
    </View>
  )
}

/** Lets the background behind the header fade into the map. */
const fade = `linear-gradient(${colors.DEFAULT_BG_COLOR} 70%, ${colors.DEFAULT_BG_COLOR}00)`

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.DEFAULT_BG_COLOR },
  top: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    gap: 12,
    paddingBottom: 40,
    experimental_backgroundImage: fade,
    // The same property under its name in the browser.
    ...({ backgroundImage: fade } as object),
  },
})
