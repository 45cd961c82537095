import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import type { ApiReply } from '#/core/client'
import { DropDownHolder, reasonOf } from '#/core/DropDownHolder'
import { labelled } from '#/core/language'
import { same } from '#/core/records'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { type FeedbackDriver, orderDetailsApi } from '#/orders/api'
import { dialog } from '#/platform/dialog'
import { Face } from '#/ui/Face'
import { FullButton } from '#/ui/FullButton'
import { IconButton } from '#/ui/IconButton'
import { Loaded } from '#/ui/Loaded'
import { nameFrom, nameOf } from '#/ui/names'
import { Row } from '#/ui/Row'
import { Sheet } from '#/ui/Sheet'
import { StarRating } from '#/ui/StarRating'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { colors, edge } from '#/ui/theme'

type FeedBackProps = { isOpen: boolean; close: () => void; orderID: string }

type RatedDriver = FeedbackDriver & { rating?: number; comment?: string }

/** Rates all drivers of an order, with stars and a comment for each. The ratings are sent together. */
export function FeedBack({ isOpen, close, orderID }: FeedBackProps) {
  const [isClicked, run] = useBusy()

  const submitRating = (drivers: RatedDriver[]) => {
    const feedback = drivers.flatMap(({ driverID, rating, comment }) =>
      rating ? [{ driverID, rating, comment: comment || undefined }] : [],
    )
    if (feedback.length < drivers.length) return dialog(t('Note'), t('Please_give_rating_to_all_drivers'))
    void run(async (isWanted) => {
      const reply = await orderDetailsApi.userCommentsAndRatings({ orderID, userID: customerID(), feedback })
      if (!isWanted()) return
      if (!reply.success) return dialog(t('Note'), reasonOf(reply.error))
      close()
      DropDownHolder.alert('success', t('Thank_You'), t('Your_FeedBack_submitted_successfully'))
    })
  }

  return (
    <Sheet
      open={isOpen}
      onClose={close}
      locked={isClicked}
      from="left"
      isBare
      scrolls={false}
      label={t('Please_Give_feedback_to_Drivers')}
    >
      <IconButton
        icon="close"
        size={30}
        color={colors.WHITE_COLOR}
        label={nameOf('close')}
        disabled={isClicked}
        onPress={close}
        style={{ alignSelf: 'flex-end' }}
      />
      <View style={styles.card}>
        <Row apart>
          <Text variant="heading">{t('Please_Give_feedback_to_Drivers')}</Text>
          <Text variant="label" ltr style={{ flexShrink: 0 }}>{`# ${orderID}`}</Text>
        </Row>
        <DriversList orderID={orderID} isClicked={isClicked} onSubmit={submitRating} />
      </View>
    </Sheet>
  )
}

type DriversListProps = { orderID: string; isClicked: boolean; onSubmit: (drivers: RatedDriver[]) => void }

/** Exists only while the sheet is open, so that each opening loads the drivers again and drops what was not sent. */
function DriversList({ orderID, isClicked, onSubmit }: DriversListProps) {
  const maxHeight = useWindowDimensions().height * 0.55
  const getDrivers = (): Promise<ApiReply<RatedDriver[]>> => orderDetailsApi.driverDetailsForFeedbackByUser({ orderID })
  const drivers = useLoad(getDrivers, { onError: () => {} })
  const ratingHandler = (driverID: string, value: Pick<RatedDriver, 'rating' | 'comment'>) =>
    drivers.change((list) => list.map((driver) => (same(driver.driverID, driverID) ? { ...driver, ...value } : driver)))

  return (
    <Loaded from={drivers}>
      {(driversList) => (
        <ScrollView keyboardShouldPersistTaps="handled" style={{ maxHeight }} contentContainerStyle={styles.list}>
          {driversList.map(({ driverID, driverName, driverProfilePic, plateNumber, rating = 0, comment }) => (
            <View key={driverID} style={styles.driver}>
              <Row>
                <Face picture={driverProfilePic} size={24} />
                <Text font="medium" color={colors.HEADING}>
                  {driverName}
                </Text>
              </Row>
              <Row style={{ flexWrap: 'wrap', justifyContent: 'flex-end' }}>
                <Text variant="label" style={{ flexGrow: 1, flexShrink: 0 }}>
                  {labelled(t('PLATE_NO'), plateNumber)}
                </Text>
                <StarRating
                  isWhole
                  size={27}
                  gap={3}
                  color="#EFCE4A"
                  restColor="#DEDEDE"
                  label={driverName}
                  value={rating}
                  readonly={isClicked}
                  onChange={(stars) => ratingHandler(driverID, { rating: stars })}
                />
              </Row>
              <TextField
                multiline
                numberOfLines={3}
                placeholder={t('comments')}
                accessibilityLabel={nameFrom(t('comments'), driverName)}
                value={comment}
                editable={!isClicked}
                onChangeText={(text) => ratingHandler(driverID, { comment: text })}
                style={{ minHeight: 90 }}
              />
            </View>
          ))}
          <FullButton text={t('Submit')} loading={isClicked} onPress={() => onSubmit(driversList)} />
        </ScrollView>
      )}
    </Loaded>
  )
}

const styles = StyleSheet.create({
  card: { flexShrink: 1, gap: 12, padding: edge, borderRadius: 12, backgroundColor: colors.WHITE_COLOR },
  list: { gap: 12 },
  driver: { gap: 4, paddingTop: 12, borderTopWidth: 1, borderTopColor: colors.LINE },
})
