import { useRef, useState } from 'react'
import { type ScrollView, StyleSheet, View } from 'react-native'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useBackKey, useGoBack, useOpenRoute, useRouteResult } from '#/core/navigation'
import type { BoxSize } from '#/core/records'
import { isBlocked } from '#/core/rights'
import { useScreenState } from '#/core/screen'
import { dispatch, getState, shipmentInfoAction, useProfile } from '#/core/store'
import { t, tText } from '#/core/translations'
import { BoxRow } from '#/express/BoxRow'
import type { ShipmentStop } from '#/express/draft'
import { EditConsignee } from '#/express/EditConsignee'
import { getPacketMaxQuantity } from '#/express/loaders'
import { selectedPackets } from '#/express/shipmentInfo'
import { packetTypes } from '#/express/tables'
import { BlockedScreen } from '#/home/BlockedScreen'
import { FullButton } from '#/ui/FullButton'
import { ChoiceField } from '#/ui/form/ChoiceField'
import { Stepper } from '#/ui/form/Stepper'
import { backwards, Icon } from '#/ui/Icon'
import { fieldName } from '#/ui/names'
import { Row } from '#/ui/Row'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { Touchable } from '#/ui/Touchable'
import { colors, radii } from '#/ui/theme'

const nothingChosen = {
  packetCount: { small: 0, medium: 0, large: 0 },
  pickUpDetails: null as ShipmentStop | null,
  dropDetails: null as ShipmentStop | null,
  /** Whether "Next" was pressed. Missing choices are marked from then on. */
  isChecked: false,
}

/** The first step of a shipment: its boxes, where they are picked up and delivered, and who receives them. */
export default function SelectShipmentScreen() {
  const [state, set, now] = useScreenState(nothingChosen)
  const { packetCount, pickUpDetails, dropDetails, isChecked } = state
  const packets = selectedPackets(packetCount)
  const isEmpty = isChecked && packets.length === 0
  const openRoute = useOpenRoute()
  const goBack = useGoBack()
  const page = useRef<ScrollView>(null)
  const [isUserInfoModal, setIsUserInfoModal] = useState(false)
  const profile = useProfile()

  // Only Android's back key clears the answers about the goods. The back button in the header keeps them.
  useBackKey(() => {
    dispatch(shipmentInfoAction(null))
    goBack()
  })

  useRouteResult('SelectShipmentScreen', ['orderSuccess', 'orderID'], ({ orderSuccess, orderID }) => {
    if (!orderSuccess || !orderID) return
    set(nothingChosen)
    openRoute('NewlyPlacedExpressOrder', { orderID })
  })

  const dataReturnHandler = (stop: ShipmentStop) =>
    set(stop.type === 'pickUp' ? { pickUpDetails: stop } : { dropDetails: stop })

  const openCities = (type: ShipmentStop['type']) =>
    openRoute('ShipmentCityScreen', {
      type,
      selectedPickUpCity: pickUpDetails?.city,
      selectedDropCity: dropDetails?.city,
      onGoBack: dataReturnHandler,
    })

  const change = (size: BoxSize, by: number) => {
    const { packetCount } = now()
    set({ packetCount: { ...packetCount, [size]: packetCount[size] + by } })
  }

  const incPacketCount = async (size: BoxSize) => {
    // The app loads the limits when it starts, but that request may have failed.
    if (!getState().packetMaxQty) await getPacketMaxQuantity()
    const limit = getState().packetMaxQty?.find(({ packetType }) => packetType === size)
    if (!limit) {
      DropDownHolder.alert('error', t('unable_to_fetch_the_shipments_data'), t('Please_contact_support_center'))
    } else if (limit.maximumPacketsAllowed > now().packetCount[size]) change(size, 1)
    else DropDownHolder.alert('warn', t('Maximum_limit_reached'))
  }

  const nextHandler = () => {
    set({ isChecked: true })
    if (packets.length === 0 || !pickUpDetails || !dropDetails) {
      page.current?.scrollTo({ y: 0 })
      return DropDownHolder.alert('warn', t('please_fill_all_details'))
    }
    openRoute('ShipmentInfoScreen', { details: { selectedPackets: packets, dropDetails, pickUpDetails } })
  }

  if (isBlocked(profile)) return <BlockedScreen title={t('Send_Shipment')} />
  return (
    <Screen
      ref={page}
      title={t('Send_Shipment')}
      footer={<FullButton text={t('Next')} onPress={nextHandler} />}
      style={styles.content}
    >
      <ChoiceField
        label={t('Pick_up_Location')}
        value={pickUpDetails?.selectedLocation.address}
        error={isChecked && !pickUpDetails}
        start={<View style={styles.ring} />}
        hasArrow={false}
        onPress={() => openCities('pickUp')}
      />
      <Row>
        <ChoiceField
          label={t('Drop_Location')}
          value={dropDetails?.selectedLocation.address}
          error={isChecked && !dropDetails}
          start={<Icon name="place" size={20} color={colors.PRIMARY_GREEN} />}
          hasArrow={false}
          onPress={() => openCities('drop')}
          style={styles.field}
        />
        {dropDetails && <TextButton text={t('Edit')} onPress={() => setIsUserInfoModal(true)} />}
      </Row>

      <Text
        variant="heading"
        accessibilityRole="header"
        accessibilityLabel={fieldName(t('Select_the_size_and_the_quantity'), { error: isEmpty })}
        color={isEmpty ? colors.ERROR : undefined}
      >
        {t('Select_the_size_and_the_quantity')}
      </Text>
      {packetTypes.map(({ value: size }) => (
        <BoxRow key={size} size={size}>
          <Stepper
            about={tText(size)}
            hasLabel={false}
            count={packetCount[size]}
            min={0}
            onLess={() => change(size, -1)}
            onMore={() => void incPacketCount(size)}
            style={styles.stepper}
          />
        </BoxRow>
      ))}

      <View style={styles.notice}>
        <Icon name="do-not-disturb" size={20} color={colors.PRIMARY_GREEN} />
        <View style={styles.field}>
          <Text>{t('Not_sure_if_your_goods_are_acceptable_for_shipping')}</Text>
          <Touchable
            accessibilityRole="link"
            onPress={() => openRoute('ProhibitedItemsScreen')}
            hitSlop={12}
            style={styles.link}
          >
            <Text font="medium" color={colors.PRIMARY_GREEN}>
              {t('Check_the_prohibited_items')}
            </Text>
            <Icon name={backwards('arrow-right', 'arrow-left')} size={20} color={colors.PRIMARY_GREEN} />
          </Touchable>
        </View>
      </View>

      {dropDetails && (
        <EditConsignee
          open={isUserInfoModal}
          close={() => setIsUserInfoModal(false)}
          stop={dropDetails}
          onChange={dataReturnHandler}
          onAddress={() => openCities('drop')}
        />
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: 8 },
  field: { flex: 1 },
  ring: { width: 14, height: 14, margin: 3, borderRadius: 7, borderWidth: 4, borderColor: colors.PRIMARY_GREEN },
  stepper: { width: 112 },
  notice: {
    flexDirection: 'row',
    gap: 8,
    padding: 12,
    borderRadius: radii.control,
    backgroundColor: colors.GREEN_TINT,
  },
  link: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', paddingTop: 8 },
})
