import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CodeInput } from '#/auth/code/CodeInput'
import type { CodeEntry } from '#/auth/code/useCodeEntry'
import { leftToRight, removeCountryCode } from '#/core/digits'
import { t } from '#/core/translations'
import { SpokenText } from '#/ui/SpokenText'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { colors } from '#/ui/theme'

type CodeFormProps = {
  entry: CodeEntry
  /** The number that the code was sent to. */
  mobileNumber: string
  title?: string
  /** The button. It stands between the code and the line that asks for a new one. */
  children: ReactNode
}

/**
 * Entering a one-time code, on a screen or in a sheet:
 *
 *   const entry = useCodeEntry({ validate: (code) => …, resend: async () => … })
 *   <CodeForm entry={entry} mobileNumber={…}>
 *     <FullButton text={t('Validate_OTP')} loading={entry.isClicked} onPress={entry.validateOTP} />
 *   </CodeForm>
 */
export function CodeForm({ entry, mobileNumber, title = t('Enter_otp'), children }: CodeFormProps) {
  return (
    <View style={styles.form}>
      <Text align="center">
        {`${t('OTP_has_been_send_to')}\u00a0${leftToRight(removeCountryCode(mobileNumber))}.\n${t('Please_Enter_below_field')}`}
      </Text>
      <View style={styles.code}>
        <Text variant="heading" align="center">
          {title}
        </Text>
        <CodeInput entry={entry} />
        {entry.errMsg !== '' && (
          <SpokenText align="center" color={colors.ERROR}>
            {entry.errMsg}
          </SpokenText>
        )}
      </View>
      {children}
      <View style={styles.resend}>
        <Text>{`${t('Did_not_received')}\u00a0`}</Text>
        <TextButton text={t('Resend_otp')} disabled={entry.isClicked} onPress={entry.resendOTP} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  form: { gap: 24 },
  code: { gap: 12 },
  resend: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', marginTop: -12 },
})
