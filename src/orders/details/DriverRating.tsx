import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import type { DriverOffer } from '#/core/records'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { orderDetailsApi } from '#/orders/api'
import { CustomRating } from '#/orders/details/CustomRating'
import { ViewAllComment } from '#/orders/details/ViewAllComment'
import { isRightToLeft } from '#/platform/direction'
import { FullButton } from '#/ui/FullButton'
import { nameFrom } from '#/ui/names'
import { StarRating } from '#/ui/StarRating'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { colors, maxFontScale, touchSize } from '#/ui/theme'

export type Review = { comment: string; rating: number }

type DriverRatingProps = {
  offer: DriverOffer
  /** The rating that the customer has already given. It cannot be changed. */
  stored: Review | undefined
  onRated: (review: Review) => void
}

export function DriverRating({ offer, stored, onRated }: DriverRatingProps) {
  const { driverName, orderID, driverID, tripCode } = offer
  const [stars, setStars] = useState(0)
  const [commentValue, setCommentValue] = useState('')
  const [isVisible, setIsVisible] = useState(false)
  const [isLoading, run] = useBusy()

  const sendFeedback = () =>
    run(async () => {
      const feedback = [{ driverID, rating: String(stars), comment: commentValue, tripCode }]
      const reply = await orderDetailsApi.userCommentsAndRatings({ userID: customerID(), orderID, feedback })
      // The sheet stays open, so that the comment is still there for another try.
      if (!reply.success) return showError(reply.error)
      setIsVisible(false)
      onRated({ comment: commentValue, rating: stars })
      DropDownHolder.alert('success', '', t('feedback_submitted_successfully'))
    })

  return (
    <View style={styles.area}>
      <Text variant="label" align="center">
        {t('Rating_for_driver')}
      </Text>
      <StarRating
        isWhole
        size={33}
        label={nameFrom(t('Rating_for_driver'), driverName)}
        value={stored?.rating ?? stars}
        onChange={setStars}
        readonly={!!stored}
      />
      {stored ? (
        <Comment {...stored} />
      ) : (
        <FullButton
          text={t('Write_feedback')}
          about={driverName}
          disabled={stars === 0}
          onPress={() => setIsVisible(true)}
          style={styles.button}
          textProps={{ size: 14, rtl: { size: 15, font: 'bold' } }}
        />
      )}
      <CustomRating
        visible={isVisible && !stored}
        onClosePress={() => setIsVisible(false)}
        value={commentValue}
        onChangeText={setCommentValue}
        onSubmitPress={sendFeedback}
        isLoading={isLoading}
      />
    </View>
  )
}

/** How many lines of a comment are shown at first. */
const shownLines = 5

function Comment({ comment, rating }: Review) {
  const [isShowMore, setIsShowMore] = useState(false)
  const [isOpen, setIsOpen] = useState(false)
  const { fontScale } = useWindowDimensions()
  /** The height of a line of secondary text. */
  const lineHeight = (isRightToLeft() ? 20 : 16) * Math.min(fontScale, maxFontScale)
  if (!comment) return null
  return (
    <View>
      <Text variant="label">{t('Comment')}</Text>
      {/* Not every phone reports the number of lines, so the height tells whether the text is cut off. */}
      <View onLayout={({ nativeEvent }) => setIsShowMore(nativeEvent.layout.height > (shownLines - 0.5) * lineHeight)}>
        <Text variant="secondary" numberOfLines={shownLines}>
          {comment}
        </Text>
      </View>
      {isShowMore && <TextButton text={t('see_more')} onPress={() => setIsOpen(true)} />}
      <ViewAllComment visible={isOpen} onClosePress={() => setIsOpen(false)} comment={comment} rating={rating} />
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1, gap: 8, paddingStart: 12, borderStartWidth: 1, borderStartColor: colors.LINE },
  button: { height: touchSize },
})
