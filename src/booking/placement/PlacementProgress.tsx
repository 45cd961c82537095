import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import paymentConfirmed from '#/assets/animations/paymentConfirmed.json'
import delivery from '#/assets/images/Order/delivery.png'
import driver from '#/assets/images/Order/driver.png'
import { t } from '#/core/translations'
import { Animation } from '#/platform/Animation'
import { isRightToLeft } from '#/platform/direction'
import { slide } from '#/ui/motion'
import { Picture } from '#/ui/Picture'
import { SpokenText } from '#/ui/SpokenText'
import { colors } from '#/ui/theme'

/** How many milliseconds each step is shown. */
const stepTime = 1000
export const stepPassed = () => new Promise((resolve) => setTimeout(resolve, stepTime))

const steps = {
  confirming: {
    title: 'Confirming_Your_Booking',
    part: 0.25,
    picture: <Picture source={delivery} turns width={180} height={110} />,
  },
  paid: {
    title: 'Payment_Confirmed',
    part: 0.5,
    picture: <Animation source={paymentConfirmed} autoPlay loop style={{ width: 110, height: 110 }} />,
  },
  sending: {
    title: 'Sending_request_to_drivers',
    part: 0.75,
    picture: <Picture source={driver} turns width={180} height={110} />,
  },
} as const

export type PlacementStep = keyof typeof steps

/** Shows the steps of an order that was just placed. */
export function PlacementProgress({ step }: { step: PlacementStep }) {
  const [way] = useState(() => new Animated.Value(0))
  const { title, part, picture } = steps[step]
  useEffect(() => slide(way, part, stepTime).start(), [way, part])

  return (
    <View style={styles.content}>
      <SpokenText variant="heading" align="center">
        {t(title)}
      </SpokenText>
      <View style={styles.bar}>
        <Animated.View
          style={[styles.done, { transformOrigin: isRightToLeft() ? 'right' : 'left', transform: [{ scaleX: way }] }]}
        />
      </View>
      {picture}
    </View>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 16, paddingVertical: 8 },
  bar: { width: '100%', height: 6, borderRadius: 3, backgroundColor: colors.LINE, overflow: 'hidden' },
  done: { height: 6, borderRadius: 3, backgroundColor: colors.PRIMARY_GREEN },
})
