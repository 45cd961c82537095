import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPicker } from '#/booking/choices/CustomPicker'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { LoadingIndicator } from '#/ui/LoadingIndicator'
import { Sheet } from '#/ui/Sheet'
import { TextButton } from '#/ui/TextButton'

type WheelSheetProps = {
  open: boolean
  onClose: () => void
  title: string
  /** Nothing while they are on their way. */
  rows: readonly string[] | undefined
  /** They did not come. */
  onRetry?: () => void
  /** The row in the wheel at first. */
  first?: number
  /** The wheel keeps the row at which it was left; it counts only once it is confirmed. */
  onConfirm: (index: number) => void
  confirmText?: string
  /** Below the wheel. */
  children?: ReactNode
}

/** One choice of a plan, by a wheel. */
export function WheelSheet({
  rows,
  onRetry,
  first = 0,
  onConfirm,
  confirmText = t('confirm'),
  children,
  ...sheet
}: WheelSheetProps) {
  const [index, setIndex] = useState(first)
  return (
    <Sheet
      {...sheet}
      scrolls={false}
      footer={<FullButton text={confirmText} disabled={!rows?.length} onPress={() => onConfirm(index)} />}
    >
      <View style={styles.wheel}>
        {rows ? (
          <CustomPicker
            name={sheet.title}
            dataSource={rows}
            selectedIndex={index}
            onValueChange={setIndex}
            wrapperWidth={200}
            itemHeight={60}
          />
        ) : onRetry ? (
          <TextButton text={t('Try_again')} onPress={onRetry} />
        ) : (
          <LoadingIndicator />
        )}
      </View>
      {children}
    </Sheet>
  )
}

const styles = StyleSheet.create({ wheel: { minHeight: 190, alignItems: 'center', justifyContent: 'center' } })
