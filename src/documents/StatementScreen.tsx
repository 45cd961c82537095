import dayjs from 'dayjs'
import { StyleSheet } from 'react-native'
import calendar from '#/assets/images/calendar.png'
import { leftToRight } from '#/core/digits'
import { useGoBack, useOpenRoute } from '#/core/navigation'
import { useNow, useScreenState } from '#/core/screen'
import { t } from '#/core/translations'
import { MonthCalendar } from '#/documents/MonthCalendar'
import { dialog } from '#/platform/dialog'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { backwards, Icon } from '#/ui/Icon'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { MenuRow } from '#/ui/MenuRow'
import { Screen } from '#/ui/Screen'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** Chooses the day whose invoices are shown: one of the last three days, or any earlier one. */
export default function StatementScreen() {
  const openRoute = useOpenRoute()
  const goBack = useGoBack()
  const today = useNow()
  const [{ isCalendarModal, selectedDate }, set] = useScreenState({
    isCalendarModal: false,
    selectedDate: undefined as Date | undefined,
  })

  const openInvoices = (date: Date) =>
    openRoute('InvoiceListScreen', {
      dateObj: { day: date.getDate(), month: date.getMonth() + 1, year: date.getFullYear() },
    })
  const daysAgo = (days: number) => dayjs(today).subtract(days, 'day').toDate()

  const openSelectedDay = () => {
    if (!selectedDate) return dialog(t('Note'), t('Please_select_date'))
    set({ isCalendarModal: false })
    openInvoices(selectedDate)
  }

  const chevron = <Icon name={backwards('chevron-right', 'chevron-left')} color={colors.SECONDARY} />

  return (
    <Screen header={<MainBackButtonHeader title={t('Statement')} onPress={goBack} />} style={{ gap: 12 }}>
      <Text variant="heading">{t('Invoices')}</Text>
      <Card style={styles.rows}>
        <MenuRow label={t('Today')} end={chevron} onPress={() => openInvoices(today)} />
        <MenuRow label={t('Yesterday')} end={chevron} onPress={() => openInvoices(daysAgo(1))} />
        <MenuRow
          label={leftToRight(dayjs(daysAgo(2)).format('DD-MMMM-YYYY'))}
          end={chevron}
          onPress={() => openInvoices(daysAgo(2))}
        />
        <MenuRow
          picture={calendar}
          label={t('Select_Date')}
          end={chevron}
          onPress={() => set({ isCalendarModal: true })}
        />
      </Card>

      <Sheet
        open={isCalendarModal}
        onClose={() => set({ isCalendarModal: false })}
        title={t('Select_Date_Range')}
        footer={<FullButton text={t('Go')} onPress={openSelectedDay} />}
      >
        <MonthCalendar selected={selectedDate} onSelect={(date) => set({ selectedDate: date })} />
      </Sheet>
    </Screen>
  )
}

const styles = StyleSheet.create({ rows: { padding: 0, overflow: 'hidden' } })
