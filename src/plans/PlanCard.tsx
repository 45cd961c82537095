import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import calendar from '#/assets/images/calendar.png'
import { planText, truckName } from '#/core/language'
import type { MonthlyContract, MonthlyTripPackage } from '#/core/records'
import { type TextKey, t } from '#/core/translations'
import { planDay } from '#/plans/plan'
import { Card } from '#/ui/Card'
import { Picture } from '#/ui/Picture'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge } from '#/ui/theme'

type PlanCardProps = {
  title: string
  plan: Pick<MonthlyContract | MonthlyTripPackage, 'selectedTruckSize' | 'selectedTruckType' | 'city'>
  start: string
  end: string
  onPress: () => void
  /** Shown at the end of the line with the truck. */
  status?: ReactNode
  /** Shown between the truck and the dates. */
  children?: ReactNode
  /** Shown below the rest. Pressing it does not open the plan. */
  footer?: ReactNode
}

/** A monthly contract or a package of trips in a list. A press opens it. */
export const PlanCard = ({ title, plan, start, end, onPress, status, children, footer }: PlanCardProps) => (
  <Card style={styles.card}>
    <Touchable onPress={onPress} style={styles.content}>
      <Row apart>
        <Text font="medium" rtl={{ size: 15, font: 'bold' }} color={colors.HEADING}>
          {title}
        </Text>
        <Text variant="label" color={colors.PRIMARY_GREEN}>
          {t('View_Details')}
        </Text>
      </Row>
      <Row apart style={styles.band}>
        <Row>
          <Picture source={plan.selectedTruckType?.imagePaths?.logo} width={56} height={28} turns />
          <Text color={colors.HEADING}>{plan.selectedTruckSize && truckName(plan.selectedTruckSize)}</Text>
        </Row>
        <Text>{planText(plan, 'city')}</Text>
        {status}
      </Row>
      {children}
      <View style={{ gap: 8 }}>
        <PlanDate label="Start_Date" date={start} />
        <PlanDate label="End_Date" date={end} />
      </View>
    </Touchable>
    {footer}
  </Card>
)

/** The first or the last day of a plan. */
export const PlanDate = ({ label, date }: { label: TextKey; date: string }) => (
  <Row>
    <Picture source={calendar} width={16} height={16} />
    <Text>{`${t(label)}: ${planDay(date, '/')}`}</Text>
  </Row>
)

const styles = StyleSheet.create({
  card: { padding: 0, overflow: 'hidden' },
  content: { gap: 12, padding: edge },
  band: { flexWrap: 'wrap', paddingVertical: 8, paddingHorizontal: 12, backgroundColor: colors.DEFAULT_BG_COLOR },
})
