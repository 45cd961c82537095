import { useState } from 'react'
import { View } from 'react-native'
import { t } from '#/core/translations'
import { useOrderNaming } from '#/orders/useOrderNaming'
import { FullButton } from '#/ui/FullButton'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { edge } from '#/ui/theme'

type OrderNameSheetProps = {
  /** The order to be named; null while the sheet is closed. */
  orderID: string | null
  close: () => void
}

/** Gives an order a name. The customer finds it by this name among the favourite bookings. */
export function OrderNameSheet({ orderID, close }: OrderNameSheetProps) {
  const [isCalled, addOrderName] = useOrderNaming(close)
  return (
    <Sheet open={orderID !== null} onClose={close} locked={isCalled} title={t('Add_Name')}>
      <NameForm loading={isCalled} onDone={(name) => orderID !== null && void addOrderName(orderID, name)} />
    </Sheet>
  )
}

/** Exists only while the sheet is open, so that its field starts empty each time. */
function NameForm({ loading, onDone }: { loading: boolean; onDone: (name: string) => void }) {
  const [orderName, setOrderName] = useState('')
  const [isMarked, setIsMarked] = useState(false)
  const finish = () => (orderName === '' ? setIsMarked(true) : onDone(orderName))
  return (
    <View style={{ gap: edge }}>
      <Text>{t('It_will_be_added_to_Favourite_Bookings')}</Text>
      <TextField
        autoFocus
        placeholder={t('Name_to_your_Favourite_Booking')}
        value={orderName}
        editable={!loading}
        error={isMarked && orderName === ''}
        onChangeText={setOrderName}
        onSubmitEditing={finish}
      />
      <FullButton text={t('DONE')} loading={loading} onPress={finish} />
    </View>
  )
}
