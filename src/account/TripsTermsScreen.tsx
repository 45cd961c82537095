import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { accountApi, type PlanTerms, type PlanTermsSection } from '#/account/api'
import { useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { language, t } from '#/core/translations'
import { Card } from '#/ui/Card'
import { Icon } from '#/ui/Icon'
import { Loaded } from '#/ui/Loaded'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge } from '#/ui/theme'

const languageKeys = { en: 'en', ara: 'ara', urd: 'urdu' } as const

/** The terms of monthly packages or of monthly contracts. Only one section is open at a time. */
export default function TripsTermsScreen() {
  const from = useParams('TripsTermsScreen')?.from
  const getTerms = from === 'trips' ? accountApi.getmonthlyTripTerms : accountApi.getmonthlyContractTerms
  const terms = useLoad(() => getTerms({ userID: signedInUser() }), { of: from })
  const sorry = (
    <PageState
      text={`${t('Sorry')}\u2002${t('Something_went_wrong_Please_contact_support_center')}`}
      onRetry={() => void terms.reload()}
    />
  )
  return (
    <Screen style={styles.list}>
      <Loaded from={terms} failed={sorry}>
        {(sections) => (sections.length === 0 ? sorry : <Sections sections={sections} />)}
      </Loaded>
    </Screen>
  )
}

function Sections({ sections }: { sections: PlanTermsSection[] }) {
  const [isOpen, setIsOpen] = useState<number>()
  return sections.map((section, index) => (
    <Section
      // biome-ignore lint/suspicious/noArrayIndexKey: the terms never change their order
      key={index}
      number={index + 1}
      terms={section[languageKeys[language()]] ?? section.en}
      isOpen={isOpen === index}
      onPress={() => setIsOpen(isOpen === index ? undefined : index)}
    />
  ))
}

type SectionProps = { number: number; terms: PlanTerms; isOpen: boolean; onPress: () => void }

const Section = ({ number, terms: { title, subject }, isOpen, onPress }: SectionProps) => (
  <Card style={{ padding: 0 }}>
    <Touchable accessibilityLabel={title} aria-expanded={isOpen} onPress={onPress} style={styles.row}>
      <Text numberOfLines={1} color={colors.HEADING} style={styles.title}>
        {title}
      </Text>
      <Icon name={isOpen ? 'keyboard-arrow-up' : 'keyboard-arrow-down'} size={20} color={colors.SECONDARY} />
    </Touchable>
    {isOpen && (
      <View style={styles.panel}>
        <Text font="medium" color={colors.HEADING}>
          {title}
        </Text>
        {subject.map((clause, index) => (
          <View key={clause} style={styles.clause}>
            <Text font="medium">{`${number}.${index + 1}`}</Text>
            <Text style={styles.text}>{clause}</Text>
          </View>
        ))}
      </View>
    )}
  </Card>
)

const styles = StyleSheet.create({
  list: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 52, paddingHorizontal: edge },
  title: { flex: 1 },
  panel: { gap: 12, padding: edge, borderTopWidth: 1, borderTopColor: colors.LINE },
  clause: { flexDirection: 'row', gap: 12, paddingStart: 8 },
  text: { flex: 1 },
})
