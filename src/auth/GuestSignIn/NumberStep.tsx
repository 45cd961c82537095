import { useState } from 'react'
import { View } from 'react-native'
import type { LoginData } from '#/auth/api'
import { NumberField } from '#/auth/code/NumberField'
import { useNumberStep } from '#/auth/code/useNumberStep'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

export function NumberStep({ onCode }: { onCode: (loginData: LoginData) => void }) {
  const [errMsg, setErrMsg] = useState('')
  const { field, isClicked, validateMobileNumber } = useNumberStep({
    onError: (_, text) => setErrMsg(text),
    onCode,
  })

  const onSend = () => {
    setErrMsg('')
    void validateMobileNumber()
  }

  return (
    <View style={{ gap: 16, paddingTop: 8 }}>
      <NumberField {...field} onSubmit={onSend} />
      {errMsg !== '' && (
        <Text align="center" color={colors.ERROR} accessibilityLiveRegion="polite">
          {errMsg}
        </Text>
      )}
      <FullButton text={t('Send_otp')} loading={isClicked} onPress={onSend} />
    </View>
  )
}
