import dayjs from 'dayjs'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { dateText } from '#/core/days'
import { useNow } from '#/core/screen'
import { t } from '#/core/translations'
import { weeksOf } from '#/documents/month'
import { backwards } from '#/ui/Icon'
import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { Row } from '#/ui/Row'
import { SpokenText } from '#/ui/SpokenText'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, touchSize } from '#/ui/theme'

const weekdays = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'] as const

type MonthCalendarProps = { selected: Date | undefined; onSelect: (date: Date) => void }

/** A calendar in which today or a past day can be chosen. */
export function MonthCalendar({ selected, onSelect }: MonthCalendarProps) {
  const today = useNow()
  const [month, setMonth] = useState(selected ?? today)
  const turn = (months: number) => setMonth(dayjs(month).add(months, 'month').toDate())
  const name = dateText(month, 'MMMM\u00a0YYYY')

  return (
    <View>
      <Row apart>
        <IconButton
          icon={backwards('chevron-left', 'chevron-right')}
          label={nameOf('previous')}
          onPress={() => turn(-1)}
        />
        <SpokenText isValue variant="heading">
          {name}
        </SpokenText>
        <IconButton icon={backwards('chevron-right', 'chevron-left')} label={nameOf('next')} onPress={() => turn(1)} />
      </Row>
      <Row gap={0}>
        {weekdays.map((weekday) => (
          <Text
            key={weekday}
            variant="secondary"
            align="center"
            numberOfLines={1}
            maxFontSizeMultiplier={1}
            style={styles.weekday}
          >
            {t(weekday)}
          </Text>
        ))}
      </Row>
      {weeksOf(month).map((week, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a month always has six weeks
        <Row key={index} gap={0}>
          {week.map((date, weekday) =>
            date ? (
              <Day
                key={weekdays[weekday]}
                date={date}
                label={`${date.getDate()} ${name}`}
                isToday={dayjs(date).isSame(today, 'day')}
                isChosen={!!selected && dayjs(date).isSame(selected, 'day')}
                isAhead={date > today}
                onSelect={onSelect}
              />
            ) : (
              <View key={weekdays[weekday]} style={styles.day} />
            ),
          )}
        </Row>
      ))}
    </View>
  )
}

type DayProps = {
  date: Date
  label: string
  isToday: boolean
  isChosen: boolean
  /** Whether the day is still to come. */
  isAhead: boolean
  onSelect: (date: Date) => void
}

function Day({ date, label, isToday, isChosen, isAhead, onSelect }: DayProps) {
  const color = isChosen
    ? colors.WHITE_COLOR
    : isAhead
      ? colors.MUTED_COLOR
      : isToday
        ? colors.PRIMARY_GREEN
        : undefined
  return (
    <Touchable
      accessibilityLabel={label}
      aria-selected={isChosen}
      disabled={isAhead}
      onPress={() => onSelect(date)}
      style={styles.day}
    >
      <View style={[styles.mark, isChosen && { backgroundColor: colors.PRIMARY_GREEN }]}>
        <Text size={15} font={isToday || isChosen ? 'bold' : 'regular'} color={color ?? colors.HEADING}>
          {date.getDate()}
        </Text>
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  weekday: { flex: 1, paddingVertical: 4 },
  day: { flex: 1, height: touchSize, alignItems: 'center', justifyContent: 'center' },
  mark: disc(36),
})
