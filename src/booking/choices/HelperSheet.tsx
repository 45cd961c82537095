import { StyleSheet, View } from 'react-native'
import labours from '#/assets/images/labours.png'
import { CatalogueLoader } from '#/booking/choices/CatalogueLoader'
import { MissingSheet } from '#/booking/choices/MissingSheet'
import { noOfLabours, workerLines } from '#/booking/choices/workers'
import { getHelpers } from '#/booking/loaders'
import { amountText } from '#/core/money'
import type { LabourOption } from '#/core/records'
import { useStore } from '#/core/store'
import { t, tText } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Icon } from '#/ui/Icon'
import { Picture } from '#/ui/Picture'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { Touchable } from '#/ui/Touchable'
import { colors, radii, touchSize } from '#/ui/theme'

type HelperSheetProps = {
  open: boolean
  /** The button calls this too. The caller checks whether an offer is chosen and its terms are accepted. */
  onClose: () => void
  helpers: LabourOption[]
  selectedHelper: LabourOption | null
  onSelect: (helper: LabourOption) => void
  isHelperTerms: boolean
  onTerms: () => void
  /** Opens the page with the terms. */
  onReadTerms: () => void
}

/** Chooses how many workers load and unload each truck. Their terms must be accepted. */
export function HelperSheet({
  open,
  onClose,
  helpers,
  selectedHelper,
  onSelect,
  isHelperTerms,
  onTerms,
  onReadTerms,
}: HelperSheetProps) {
  const isLoaded = useStore((state) => state.labour !== null)
  const title = t('Add_Extra_Help_For')
  if (!isLoaded) {
    return (
      <Sheet open={open} onClose={onClose} title={title}>
        <CatalogueLoader load={getHelpers} />
      </Sheet>
    )
  }
  if (helpers.length === 0) {
    return <MissingSheet open={open} onClose={onClose} title={title} text={t('No_helpers_for_this_Truck')} />
  }
  const isReady = isHelperTerms && !!selectedHelper
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={title}
      footer={
        <View style={styles.footer}>
          <View style={styles.terms}>
            <Touchable
              accessibilityRole="checkbox"
              accessibilityLabel={t('I_Accept_Helper_Service')}
              aria-checked={isHelperTerms}
              onPress={onTerms}
              style={styles.accept}
            >
              <Icon
                name={isHelperTerms ? 'check-box' : 'check-box-outline-blank'}
                size={22}
                color={isHelperTerms ? colors.PRIMARY_GREEN : colors.SECONDARY}
              />
              <Text style={{ flexShrink: 1 }}>{t('I_Accept_Helper_Service')}</Text>
            </Touchable>
            <TextButton text={t('Terms')} onPress={onReadTerms} />
          </View>
          <FullButton text={t('Add_Helper')} disabled={!isReady} onPress={onClose} />
        </View>
      }
    >
      <Text variant="secondary" align="center" style={styles.subtitle}>
        {t('Loading_Unloading')}
      </Text>
      <View role="radiogroup" aria-label={title} style={styles.offers}>
        {helpers.map((helper) => (
          <Offer
            key={helper.laborID}
            helper={helper}
            isChosen={helper.laborID === selectedHelper?.laborID}
            onPress={() => onSelect(helper)}
          />
        ))}
      </View>
    </Sheet>
  )
}

type OfferProps = { helper: LabourOption; isChosen: boolean; onPress: () => void }

function Offer({ helper, isChosen, onPress }: OfferProps) {
  const title = tText(noOfLabours(helper.numberOfWorkers))
  const prices = helper.isBoth && helper.bothData ? helper.bothData : [helper]
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.offer, isChosen && { borderColor: colors.PRIMARY_GREEN }]}
    >
      <View style={styles.head}>
        <Picture source={labours} width={21} height={21} />
        <Text variant="heading" style={styles.title}>
          {title}
        </Text>
        <Icon
          name={isChosen ? 'radio-button-checked' : 'radio-button-unchecked'}
          size={20}
          color={isChosen ? colors.PRIMARY_GREEN : '#E1E1E1'}
        />
      </View>
      {workerLines(helper.numberOfWorkers).map((key) => (
        <Line key={key} text={t(key)} />
      ))}
      {prices.map((price) => (
        <HelperPrice key={price.laborID} {...price} />
      ))}
      <Line text={t('Loading_and_unloading_a_maximum_for_the_second_floor')} />
    </Touchable>
  )
}

/** The price of the workers, for a route inside one city or between two cities. */
const HelperPrice = ({ city, price }: LabourOption) => (
  <View style={styles.price}>
    <Line
      text={t(
        city === 'same'
          ? 'Cost_for_loading_and_unloading_in_same_city'
          : 'Cost_for_loading_and_unloading_in_different_city',
      )}
    />
    <Text font="medium" color={colors.HEADING} style={{ flexShrink: 0 }}>
      {amountText(price)}
    </Text>
  </View>
)

const Line = ({ text }: { text: string }) => (
  <View style={styles.line}>
    <View style={styles.dot} />
    <Text>{text}</Text>
  </View>
)

const styles = StyleSheet.create({
  subtitle: { paddingBottom: 12 },
  offers: { gap: 12 },
  offer: { gap: 6, padding: 12, borderWidth: 1, borderColor: colors.LINE, borderRadius: radii.control },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginBottom: 2,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.LINE,
  },
  title: { flex: 1 },
  line: { flexDirection: 'row', flexShrink: 1, gap: 8 },
  dot: { width: 5, height: 5, marginTop: 7, borderRadius: 3, backgroundColor: colors.PRIMARY_GREEN },
  price: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  footer: { gap: 4 },
  terms: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  accept: { flexShrink: 1, minHeight: touchSize, flexDirection: 'row', alignItems: 'center', gap: 8 },
})
