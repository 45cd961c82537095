import { StyleSheet, View } from 'react-native'
import type { CodeEntry } from '#/auth/code/useCodeEntry'
import { t } from '#/core/translations'
import { isRightToLeft } from '#/platform/direction'
import { TextField } from '#/ui/TextField'

/** Four boxes of one digit each, or one field for the whole code. The first digit is the leftmost in every language. */
export function CodeInput({ entry }: { entry: CodeEntry }) {
  const { digits, inputs, onChangeHandler, onBackspace, validateOTP } = entry
  const isWhole = digits.length === 1
  return (
    <View style={[styles.row, isRightToLeft() && { flexDirection: 'row-reverse' }]}>
      {digits.map((digit, box) => (
        <TextField
          // biome-ignore lint/suspicious/noArrayIndexKey: the boxes never change places
          key={box}
          ref={(input) => {
            inputs.current[box] = input
          }}
          kind={isWhole ? 'code' : 'number'}
          accessibilityLabel={isWhole ? t('Enter_otp') : `${t('Enter_otp')} ${box + 1}`}
          placeholder={isWhole ? t('Enter_otp') : undefined}
          maxLength={isWhole ? 4 : 1}
          autoFocus={box === 0}
          selectTextOnFocus={!isWhole}
          value={digit}
          onChangeText={(text) => onChangeHandler(box, text)}
          onSubmitEditing={validateOTP}
          onKeyPress={({ nativeEvent }) => {
            if (nativeEvent.key === 'Backspace') onBackspace(box)
          }}
          style={isWhole ? styles.field : styles.box}
          inputStyle={[styles.digits, isWhole && digit !== '' && { letterSpacing: 8 }]}
        />
      ))}
    </View>
  )
}

const [boxWidth, gap] = [59, 16]
export const codeWidth = 4 * boxWidth + 3 * gap

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap },
  box: { width: boxWidth, flexShrink: 1 },
  field: { width: '80%' },
  digits: { textAlign: 'center', fontSize: 20 },
})
