import { useEffect, useEffectEvent } from 'react'
import { View } from 'react-native'
import { t } from '#/core/translations'
import { digitsPattern } from '#/core/typing'
import { ConsigneeFields } from '#/express/ConsigneeFields'
import { consigneeRules } from '#/express/consignee'
import type { ShipmentStop } from '#/express/draft'
import { FullButton } from '#/ui/FullButton'
import { ChoiceField } from '#/ui/form/ChoiceField'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { Icon } from '#/ui/Icon'
import { Sheet } from '#/ui/Sheet'
import { colors } from '#/ui/theme'

type EditConsigneeProps = {
  open: boolean
  close: () => void
  /** The drop location, with its consignee. */
  stop: ShipmentStop
  onChange: (stop: ShipmentStop) => void
  /** Called when the customer wants to change the address. */
  onAddress: () => void
}

/** Changes who receives the boxes. */
export function EditConsignee({ open, close, stop, onChange, onAddress }: EditConsigneeProps) {
  const consignee = useMarkedForm({ name: null, mobileNumber: null }, consigneeRules, { mobileNumber: digitsPattern })

  const onOpen = useEffectEvent(() => consignee.fill({ name: stop.name, mobileNumber: stop.mobileNumber }))
  useEffect(() => {
    if (open) onOpen()
  }, [open])

  /** Closing the sheet saves valid entries too. Invalid ones are dropped. */
  const closeConsignee = () => {
    const { name, mobileNumber } = consignee.values()
    if (name && mobileNumber && consignee.validation({ takesFocus: false })) onChange({ ...stop, name, mobileNumber })
    close()
  }

  const userDetailsValidation = () => {
    if (consignee.validation()) closeConsignee()
  }

  return (
    <Sheet
      open={open}
      onClose={closeConsignee}
      title={t('Edit_Information')}
      footer={<FullButton text={t('confirm')} onPress={userDetailsValidation} />}
    >
      <View style={{ gap: 12 }}>
        <ConsigneeFields form={consignee} name="name" mobileNumber="mobileNumber" autoFocus />
        <ChoiceField
          label={t('Address')}
          value={stop.selectedLocation.address}
          start={<Icon name="place" size={20} color={colors.PRIMARY_GREEN} />}
          hasArrow={false}
          onPress={() => {
            closeConsignee()
            onAddress()
          }}
        />
      </View>
    </Sheet>
  )
}
