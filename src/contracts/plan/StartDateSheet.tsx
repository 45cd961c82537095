import { View } from 'react-native'
import { CustomPicker } from '#/booking/choices/CustomPicker'
import { startDays, startDayText } from '#/contracts/plan/plan'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Sheet } from '#/ui/Sheet'

type StartDateSheetProps = {
  open: boolean
  onClose: () => void
  title: string
  /** When the sheet was opened: past midnight tomorrow is another day. */
  today: Date
  /** The first day on offer is so many days away, and so many are on offer. */
  first: number
  count: number
  /** The day in the wheel; it counts only once it is confirmed. */
  index: number
  onIndexChange: (index: number) => void
  onConfirm: (day: Date) => void
}

/** On which day a plan begins. */
export function StartDateSheet({
  today,
  first,
  count,
  index,
  onIndexChange,
  onConfirm,
  ...sheet
}: StartDateSheetProps) {
  const days = startDays(today, { first, count })
  return (
    <Sheet
      {...sheet}
      scrolls={false}
      footer={<FullButton text={t('confirm')} onPress={() => onConfirm(days[index] as Date)} />}
    >
      <View style={{ alignItems: 'center' }}>
        <CustomPicker
          name={sheet.title}
          dataSource={days.map((day) => startDayText(day, today))}
          selectedIndex={index}
          onValueChange={onIndexChange}
          wrapperWidth={200}
          itemHeight={60}
        />
      </View>
    </Sheet>
  )
}
