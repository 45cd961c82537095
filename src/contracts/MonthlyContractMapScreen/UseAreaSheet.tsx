import { useState } from 'react'
import { View } from 'react-native'
import { areaText } from '#/contracts/MonthlyContractMapScreen/contractForm'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Radio } from '#/ui/form/Radio'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type UseAreaSheetProps = { open: boolean; onClose: () => void; onConfirm: (isWithinCity: boolean) => void }

/** Asks whether the trucks are only used within their city. */
export function UseAreaSheet({ onConfirm, ...sheet }: UseAreaSheetProps) {
  const [isWithinCity, setIsWithinCity] = useState(true)
  const title = t('Truck_Required_For')
  return (
    <Sheet {...sheet} title={title} footer={<FullButton text={t('confirm')} onPress={() => onConfirm(isWithinCity)} />}>
      <View role="radiogroup" aria-label={title}>
        {[true, false].map((option) => {
          const isChosen = option === isWithinCity
          return (
            <Radio
              key={areaText(option)}
              label={areaText(option)}
              selected={isChosen}
              onPress={() => setIsWithinCity(option)}
            >
              <Text
                variant="row"
                font={isChosen ? 'medium' : 'regular'}
                color={isChosen ? colors.PRIMARY_GREEN : colors.SECONDARY}
              >
                {areaText(option)}
              </Text>
            </Radio>
          )
        })}
      </View>
    </Sheet>
  )
}
