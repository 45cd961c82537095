import { type ReactNode, useEffectEvent, useLayoutEffect } from 'react'
import { View } from 'react-native'
import { useProfile, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { getWalletBalance } from '#/payments/loaders'
import { TextButton } from '#/ui/TextButton'

type KnownProps<Data> = {
  /** From the store: null if it was not loaded, undefined while it is being loaded. */
  data: Data | null | undefined
  load: () => unknown
  /** The height of the button. */
  height?: number
  children: (data: Data) => ReactNode
}

/** Draws data of the store. If the store lacks it, loads it, and shows a button to try again after a failure. */
export function Known<Data>({ data, load, height, children }: KnownProps<Data>) {
  const onOpen = useEffectEvent(() => {
    if (data === null) load()
  })
  useLayoutEffect(() => onOpen(), [])
  if (data !== null && data !== undefined) return children(data)
  return (
    <View style={{ height, justifyContent: 'center' }}>
      <TextButton text={t('Try_again')} loading={data === undefined} onPress={load} />
    </View>
  )
}

/** The balance of the wallet. Guests have none, and read 0. */
export function KnownBalance(props: Pick<KnownProps<number>, 'height' | 'children'>) {
  const { userID } = useProfile()
  const balance = useStore((state) => state.payments.balance)
  return <Known key={userID} data={userID ? balance : 0} load={getWalletBalance} {...props} />
}
