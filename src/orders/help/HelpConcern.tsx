import { StyleSheet, View } from 'react-native'
import { config } from '#/core/config'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { useFinishAt, useParams } from '#/core/navigation'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { helpApi } from '#/orders/api'
import { Subject } from '#/orders/help/Subject'
import type { FileToSend } from '#/platform/types'
import { FullButton } from '#/ui/FullButton'
import { Icon } from '#/ui/Icon'
import { PhotoSheet } from '#/ui/PhotoSheet'
import { Picture } from '#/ui/Picture'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { Touchable } from '#/ui/Touchable'
import { colors, radii } from '#/ui/theme'

/** Sends a request for help in the customer's own words. A photo can be added. */
export default function HelpConcern() {
  const { orderID, optionDetails } = useParams('HelpConcern')
  const finishAt = useFinishAt()
  const [isClicked, run] = useBusy()
  const [{ description, image, isPicModal }, set] = useScreenState({
    description: '',
    image: undefined as FileToSend | undefined,
    isPicModal: false,
  })

  const submitHelpRequest = () => {
    if (description === '') return DropDownHolder.alert('warn', t('Detail_is_mandatory'))
    void run(async (isWanted) => {
      const reply = await helpApi.userHelpConcern({
        userID: customerID(),
        role: config.ROLE,
        orderID,
        helpOption: optionDetails.eng,
        description,
        subjectID: optionDetails.subjectid,
        image,
      })
      if (!reply.success) return showError(reply.error)
      if (isWanted()) finishAt('MyOrderScreen')
      DropDownHolder.alert('success', '', t('Your_request_is_submitted'))
    }, showServerIssue)
  }

  return (
    <Screen style={{ gap: 16 }}>
      <Subject subject={optionDetails} />
      <TextField
        multiline
        label={`${t('Enter_Detail')} *`}
        value={description}
        editable={!isClicked}
        onChangeText={(text) => set({ description: text })}
        style={styles.details}
      />
      <View style={{ gap: 6 }}>
        <Text variant="label">{t('Attach_a_photo')}</Text>
        <Touchable
          accessibilityLabel={t('Upload_Image')}
          onPress={() => set({ isPicModal: true })}
          style={styles.upload}
        >
          <Icon name="photo-camera" color={colors.PRIMARY_GREEN} />
          <Text>{t('Upload_Image')}</Text>
        </Touchable>
        {image && (
          <Picture
            source={{ uri: image.uri }}
            width={200}
            height={150}
            label={t('Attach_a_photo')}
            style={styles.photo}
          />
        )}
      </View>
      <FullButton text={t('Submit')} loading={isClicked} onPress={submitHelpRequest} />
      <Text variant="secondary" align="center">
        {t('Once_you_fill_the_data_your_request_will_be_sent_to_admin')}
      </Text>
      <PhotoSheet
        open={isPicModal}
        onClose={() => set({ isPicModal: false })}
        onPick={({ uri, type }) => set({ image: { uri, type } })}
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  /** Room for six lines. */
  details: { minHeight: 158 },
  upload: {
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.MUTED_COLOR,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
  },
  photo: { alignSelf: 'center', marginTop: 8 },
})
