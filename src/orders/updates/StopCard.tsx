/*
 * Shows the record of one stop as a card of framed fields, followed by its photos. The signature
 * is loaded separately from its address, so the rest of the card does not wait for it. It has its
 * own frame, and photosOf leaves it out of the grid, so it does not appear twice.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { removeCountryCode } from '#/core/digits'
import { useLoad } from '#/core/screen'
import { t } from '#/core/translations'
import { Divider } from '#/orders/OrderCard'
import { PhotoGrid } from '#/orders/updates/PhotoGrid'
import { nameOfDelivery, photosOf, type Stop } from '#/orders/updates/progress'
import { getSignatures } from '#/orders/updates/storage'
import { Card } from '#/ui/Card'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { colors, radii } from '#/ui/theme'

/** Who received the goods at a stop, with the signature and the photos. */
export function StopCard({ stop: { number, point } }: { stop: Stop }) {
  // A name that arrives as the text "null" hides its frame, while the frame of the mobile number
  // is shown in any case. Without imagePaths both the signature and the photo section are left
  // out.
  const { personName, personMobileNumber, imagePaths } = point
  return (
    <Card style={styles.card}>
      <Text variant="heading">{nameOfDelivery(number)}</Text>
      <Divider />
      {personName !== 'null' && (
        <Framed title={t('Delivery_taken_person_name')}>
          <Text color={colors.HEADING}>{personName}</Text>
        </Framed>
      )}
      <Framed title={t('Mobile_Number_of_the_delivery_taken_person')}>
        <Text color={colors.HEADING} ltr>
          {removeCountryCode(personMobileNumber)}
        </Text>
      </Framed>
      {imagePaths?.signature && <Signature address={imagePaths.signature} />}
      {imagePaths && (
        <>
          <Text variant="heading" style={{ paddingTop: 8 }}>
            {t('Photos')}
          </Text>
          <Divider />
          <PhotoGrid photos={photosOf(point)} />
        </>
      )}
    </Card>
  )
}

/**
 * A component of its own, so that its loading hook runs only for stops that have a signature
 * address.
 */
function Signature({ address }: { address: string }) {
  // getSignatures gives back an address without "s3" as it is and turns a stored object into a
  // data URI, so the picture can take either. The empty onError means that a failure shows no
  // message from here.
  const { data, isLoading } = useLoad(() => getSignatures(address), { of: address, onError: () => {} })
  // While loading, the titled frame already stands there with an empty picture. If loading ends
  // without data, the title goes too.
  if (!data && !isLoading) return null
  const title = t('Signature_of_the_delivery_taken_person')
  return (
    <Framed title={title}>
      <Picture source={data} label={title} width={163} height={110} style={{ alignSelf: 'center' }} />
    </Framed>
  )
}

const Framed = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={{ gap: 6 }}>
    <Text variant="label">{title}</Text>
    <View style={styles.frame}>{children}</View>
  </View>
)

/**
 * The minimum height keeps a frame visible around an empty text, and the frame grows with its
 * content: the signature of 110 makes it 136 high, with 24 of padding and 2 of border.
 */
const styles = StyleSheet.create({
  card: { gap: 8, padding: 12 },
  frame: {
    minHeight: 44,
    justifyContent: 'center',
    padding: 12,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
  },
})
