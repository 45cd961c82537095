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
  /** Undefined while the rows are being loaded. */
  rows: readonly string[] | undefined
  /** Loads the rows again. Given only when loading them has failed. */
  onRetry?: () => void
  /** The index of the row that is selected at first. */
  first?: number
  /** Called with the selected row. If the sheet is closed without it, the wheel still keeps its position. */
  onConfirm: (index: number) => void
  confirmText?: string
  /** Shown below the wheel. */
  children?: ReactNode
}

/** Lets the customer choose one of several rows by turning a wheel. */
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
