import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Icon } from '#/ui/Icon'
import { Row } from '#/ui/Row'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, radii, touchSize } from '#/ui/theme'

type TermsSheetProps = { open: boolean; onClose: () => void; onRead: () => void; onAccept: () => void }

/** Asks the customer to accept the terms of a plan before paying. The tick stays set until the screen is closed. */
export function TermsSheet({ open, onClose, onRead, onAccept }: TermsSheetProps) {
  const [agreeCheck, setAgreeCheck] = useState(false)
  const { height } = useWindowDimensions()
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('Terms_and_conditions')}
      footer={<FullButton text={t('Accept_terms')} disabled={!agreeCheck} onPress={onAccept} />}
    >
      <View style={[styles.content, { minHeight: height / 2 - 160 }]}>
        <Text style={styles.frame}>{t('I_acknowledge')}</Text>
        <Row gap={0}>
          <Touchable
            accessibilityRole="checkbox"
            accessibilityLabel={t('I_Accept')}
            aria-checked={agreeCheck}
            onPress={() => setAgreeCheck(!agreeCheck)}
            style={styles.tick}
          >
            <Icon
              name={agreeCheck ? 'check-box' : 'check-box-outline-blank'}
              color={agreeCheck ? colors.PRIMARY_GREEN : colors.SECONDARY}
            />
            <Text color={colors.HEADING}>{`${t('I_Accept')}\u00a0`}</Text>
          </Touchable>
          <TextButton text={t('Terms_conditions')} onPress={onRead} />
        </Row>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: edge, paddingTop: 8 },
  frame: { padding: edge, borderWidth: 1, borderColor: colors.LINE, borderRadius: radii.control },
  tick: { minHeight: touchSize, flexDirection: 'row', alignItems: 'center', gap: 8 },
})
