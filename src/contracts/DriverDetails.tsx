import { StyleSheet } from 'react-native'
import type { ContractDriver } from '#/contracts/api'
import { labelled } from '#/core/language'
import { useOpenRoute } from '#/core/navigation'
import { t, tText } from '#/core/translations'
import { Card } from '#/ui/Card'
import { Face } from '#/ui/Face'
import { FullButton } from '#/ui/FullButton'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** A driver of a contract, with a button that shows the driver's position. */
export function DriverDetails({ driver }: { driver: ContractDriver }) {
  const openRoute = useOpenRoute()
  const { driverID, driverName, driverMobileNumber, plateNumber, status, imagePaths } = driver
  return (
    <Card style={{ gap: 12 }}>
      <Row apart style={styles.who}>
        <Row style={{ flexShrink: 1 }}>
          <Face hasRim picture={imagePaths?.profilepic} size={26} />
          <Text font="medium" color={colors.HEADING}>
            {driverName}
          </Text>
        </Row>
        <Text variant="label" style={styles.number}>
          {labelled(t('Phone_Number'), driverMobileNumber)}
        </Text>
      </Row>
      <Row apart>
        <Text variant="label">{labelled(t('Driver_Code'), driverID)}</Text>
        <Text variant="label">{labelled(t('PLATE_NO'), plateNumber)}</Text>
      </Row>
      <Text variant="label">{labelled(tText('Status'), tText(status))}</Text>
      <FullButton
        text={t('Driver_Location')}
        about={driverName}
        disabled={status === 'cancelled' || status === 'completed'}
        onPress={() => openRoute('DriverLocationScreen', { driverID })}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  /** If the name is too long for both, the number moves to the next line. */
  who: { flexWrap: 'wrap' },
  number: { marginStart: 'auto' },
})
