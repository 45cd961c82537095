import { useState } from 'react'
import { View } from 'react-native'
import type { LoginData } from '#/auth/api'
import { NumberField } from '#/auth/code/NumberField'
import { useNumberStep } from '#/auth/code/useNumberStep'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { SpokenText } from '#/ui/SpokenText'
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
        <SpokenText align="center" color={colors.ERROR}>
          {errMsg}
        </SpokenText>
      )}
      <FullButton text={t('Send_otp')} loading={isClicked} onPress={onSend} />
    </View>
  )
}
