import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { keptTogether } from '#/core/digits'
import { valueText } from '#/core/language'
import { useNow } from '#/core/screen'
import { t } from '#/core/translations'
import { acceptText, digitsPattern } from '#/core/typing'
import { Choice } from '#/express/ShipmentInfoScreen/Choice'
import type { useShipmentInfo } from '#/express/ShipmentInfoScreen/useShipmentInfo'
import { isWindowOff } from '#/express/shipmentInfo'
import { expressTimings, expressTrucks } from '#/express/tables'
import { Card } from '#/ui/Card'
import { Icon } from '#/ui/Icon'
import { fieldName } from '#/ui/names'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { SideScroll } from '#/ui/SideScroll'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, touchSize } from '#/ui/theme'

type ShipmentFormProps = Pick<
  ReturnType<typeof useShipmentInfo>,
  'info' | 'dates' | 'isMissing' | 'saveShipmentInfo'
> & {
  /** Lets the customer choose a picture of the goods. */
  onPicture: () => void
}

/** The questions about a shipment: when it is picked up, and what is in it. */
export function ShipmentForm({ info, dates, isMissing, saveShipmentInfo, onPicture }: ShipmentFormProps) {
  const now = useNow()
  const { selectedDate, selectedTime, itemDescription = null, declaredValue = null, itemImg, selectedTruck } = info
  return (
    <>
      <Section title={t('Select_Pick_up_Date')} isMarked={isMissing('selectedDate')}>
        <SideScroll style={{ marginEnd: -edge }} contentContainerStyle={styles.days}>
          {dates.map(({ label, value }) => (
            <Choice
              key={value}
              title={label.date}
              text={label.day}
              isChosen={value === selectedDate}
              onPress={() => saveShipmentInfo('selectedDate', value)}
              style={styles.day}
            />
          ))}
        </SideScroll>
      </Section>

      <Section title={t('Select_Time')} isMarked={isMissing('selectedTime')}>
        <Row>
          {expressTimings.map((window) => (
            <Choice
              key={window.value}
              title={t(window.label)}
              // On a narrow phone the line breaks between the two times, not before the last "PM".
              text={keptTogether(valueText(window)).replace(/(\d) /g, '$1\u00a0')}
              isChosen={window.value === selectedTime}
              isFilled
              disabled={isWindowOff(window, selectedDate, now)}
              onPress={() => saveShipmentInfo('selectedTime', window.value)}
              style={styles.window}
            />
          ))}
        </Row>
      </Section>

      <Card style={styles.section}>
        <TextField
          label={t('Item_Description')}
          placeholder={t('ex_Shoes_apparel')}
          value={itemDescription ?? ''}
          error={isMissing('itemDescription')}
          onChangeText={(text) => saveShipmentInfo('itemDescription', acceptText(itemDescription, text))}
        />
        <TextField
          kind="number"
          label={t('Declared_Value')}
          placeholder={t('ex_500_SAR')}
          value={declaredValue ?? ''}
          error={isMissing('declaredValue')}
          onChangeText={(text) => saveShipmentInfo('declaredValue', acceptText(declaredValue, text, digitsPattern))}
          end={<Icon name="info-outline" size={20} color={colors.SECONDARY} />}
        />
      </Card>

      <Section title={t('Item_Picture')} isMarked={isMissing('itemImg')}>
        <Touchable accessibilityLabel={t('Upload_Picture')} onPress={onPicture} style={styles.picture}>
          {itemImg ? (
            <Picture source={itemImg.path} width={100} height={100} fit="cover" style={styles.thumbnail} />
          ) : (
            <>
              <Icon name="photo-camera" color={colors.PRIMARY_GREEN} />
              <Text font="medium" color={colors.PRIMARY_GREEN}>
                {t('Upload_Picture')}
              </Text>
            </>
          )}
        </Touchable>
      </Section>

      <Row>
        {expressTrucks.map((truck) => (
          <Choice
            key={truck}
            title={t(truck)}
            isChosen={truck === selectedTruck}
            error={isMissing('selectedTruck')}
            onPress={() => saveShipmentInfo('selectedTruck', truck)}
            style={styles.truck}
          />
        ))}
      </Row>
    </>
  )
}

const Section = ({ title, isMarked, children }: { title: string; isMarked: boolean; children: ReactNode }) => (
  <Card style={styles.section}>
    <Text
      variant="label"
      accessibilityRole="header"
      accessibilityLabel={fieldName(title, { error: isMarked })}
      color={isMarked ? colors.ERROR : undefined}
    >
      {title}
    </Text>
    <View accessibilityLabel={title}>{children}</View>
  </Card>
)

const styles = StyleSheet.create({
  section: { gap: 12, paddingVertical: 12 },
  days: { gap: 8, paddingEnd: edge },
  // Leaves a part of one more day visible, so that customers see that there are others.
  day: { minWidth: 90 },
  window: { flex: 1, borderRadius: 30 },
  picture: { alignSelf: 'flex-start', minHeight: touchSize, flexDirection: 'row', alignItems: 'center', gap: 8 },
  thumbnail: { borderRadius: 9 },
  truck: { flex: 1, minHeight: 48, marginBottom: edge },
})
