import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPicker } from '#/booking/choices/CustomPicker'
import { slotText } from '#/booking/timeSlots'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Notice } from '#/ui/Notice'
import { pressable } from '#/ui/reachable'

type TimeWheelsProps = {
  dates: string[]
  slotsOf: (dateIndex: number) => string[]
  /** Called with the selected rows of both wheels. */
  onConfirm: (dateIndex: number, slotIndex: number) => void
  /** Whether the chosen time is being sent. The wheels cannot be turned meanwhile. */
  loading?: boolean
  /** Notices above the wheels. Empty ones are left out. */
  notices: (string | null | undefined | false)[]
}

/** Two wheels, one for the day and one for the slot. Another day starts with its first slot. */
export function TimeWheels({ dates, slotsOf, onConfirm, loading, notices }: TimeWheelsProps) {
  const [chosen, setChosen] = useState({ date: 0, slot: 0 })
  const slots = slotsOf(chosen.date)
  return (
    <View style={styles.content}>
      {notices.map((text) => text && <Notice key={text} text={text} />)}
      <View {...pressable(!loading)} style={styles.wheels}>
        <CustomPicker
          name={t('Date')}
          dataSource={dates}
          onValueChange={(date) => setChosen({ date, slot: 0 })}
          wrapperWidth={130}
        />
        <CustomPicker
          key={chosen.date}
          name={t('Select_Time')}
          dataSource={slots.map(slotText)}
          onValueChange={(slot) => setChosen({ date: chosen.date, slot })}
          wrapperWidth={150}
        />
      </View>
      <FullButton
        text={t('confirm')}
        loading={loading}
        disabled={!slots[chosen.slot]}
        onPress={() => onConfirm(chosen.date, chosen.slot)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12 },
  wheels: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
})
