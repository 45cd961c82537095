import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import checked from '#/assets/images/checked.png'
import { ifAnswered } from '#/core/client'
import { config } from '#/core/config'
import { useLatest } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { homeApi } from '#/home/api'
import { hasRated, recentOrder } from '#/home/ratingRules'
import { openLink } from '#/platform/links'
import { phone } from '#/platform/phone'
import { FullButton } from '#/ui/FullButton'
import { Picture } from '#/ui/Picture'
import { Sheet } from '#/ui/Sheet'
import { StarRating } from '#/ui/StarRating'
import { Text } from '#/ui/Text'
import { useOnceInFront } from '#/ui/useOnceInFront'

/** The delivered order after which the customer was last asked. Several stacks can hold a booking form with this sheet. */
let askedAfter: string | undefined

/** Asks the customer to rate the app, once after each delivered order, until a rating was given. */
export function AppRating() {
  const delivered = useStore(({ orders }) => recentOrder(orders.completedOrders))
  const { onceInFront } = useOnceInFront()
  const [isVisible, setIsVisible] = useState(false)
  const [isSubmitted, setIsSubmitted] = useState(false)
  const [isBusy, setIsBusy] = useState(false)
  const [stars, setStars] = useState(5)
  const ending = useRef<ReturnType<typeof setTimeout>>(undefined)
  const latest = useLatest()

  useEffect(() => {
    if (!delivered || delivered === askedAfter) return
    let isLatest = true
    const ask = () => {
      if (!isLatest || delivered === askedAfter) return
      askedAfter = delivered
      setIsVisible(true)
    }
    void getRatings().then((reply) => isLatest && !hasRated(reply?.success) && onceInFront(ask))
    return () => {
      isLatest = false
    }
  }, [delivered, onceInFront])
  useEffect(() => () => clearTimeout(ending.current), [])

  const close = () => {
    // The customer has answered for an order too that was delivered while the question was open.
    askedAfter = delivered
    latest()
    clearTimeout(ending.current)
    setIsVisible(false)
  }

  const openAppStore = () => {
    close()
    void openLink(phone.os === 'ios' ? config.APP_STORE_PAGE : config.PLAY_STORE_PAGE)
  }

  const postRatings = async () => {
    setIsBusy(true)
    const isOpen = latest()
    const userID = signedInUser()
    const reply = await ifAnswered(homeApi.userRatingOnApp({ userID, comment: ' ', rating: stars }))
    setIsBusy(false)
    if (!reply?.success || !isOpen()) return
    setIsSubmitted(true)
    ending.current = stars < 3 ? setTimeout(close, 2000) : setTimeout(openAppStore, 3000)
  }

  return (
    <Sheet
      open={isVisible}
      isUnasked
      onClose={close}
      onClosed={() => setIsSubmitted(false)}
      label="How's Your experience so far?"
    >
      {isSubmitted ? (
        <View style={styles.content}>
          <Picture source={checked} width={54} height={54} />
          <Text variant="heading" align="center">
            Thank you for your feedback
          </Text>
          {stars > 3 && (
            <FullButton
              text={t(phone.os === 'ios' ? 'please_rate_us_on_appstore' : 'please_rate_us_on_playstore')}
              onPress={openAppStore}
              style={styles.button}
            />
          )}
        </View>
      ) : (
        <View style={styles.content}>
          <Text variant="heading" align="center">
            How's Your experience so far?
          </Text>
          <Text align="center">We'd love to know!</Text>
          <StarRating label="How's Your experience so far?" value={stars} onChange={setStars} readonly={isBusy} />
          <FullButton text={t('Submit')} loading={isBusy} onPress={postRatings} style={styles.button} />
        </View>
      )}
    </Sheet>
  )
}

async function getRatings() {
  const userID = signedInUser()
  return userID ? ifAnswered(homeApi.getUserRatingsOnAPP({ userID })) : undefined
}

const styles = StyleSheet.create({
  content: { minHeight: 280, alignItems: 'center', justifyContent: 'center', gap: 16 },
  button: { marginTop: 8 },
})
