import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { rounded } from '#/core/money'
import { type TextKey, t } from '#/core/translations'
import { Card } from '#/ui/Card'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type CreditPanelProps = {
  contractNumber?: string | number
  used: number
  limit: number
  /** Whether newer figures are being loaded. */
  isLoading?: boolean
  /** Shown at the end of the line with the contract number. */
  mark?: ReactNode
  children?: ReactNode
}

/** A company's used credit beside its credit limit. */
export const CreditPanel = ({ contractNumber, used, limit, isLoading = false, mark, children }: CreditPanelProps) => (
  <Card style={{ gap: 16 }}>
    {Number(contractNumber) !== 0 && contractNumber && (
      <Row apart>
        <Text variant="heading">{`${t('Contract_NO')} : ${contractNumber}`}</Text>
        {mark}
      </Row>
    )}
    <Row gap={0}>
      <Figure label="Credit_Usage" amount={used} color={colors.PRIMARY_GREEN} isLoading={isLoading} />
      <View style={styles.divider} />
      <Figure label="Credit_limit" amount={limit} color={colors.ERROR} isLoading={isLoading} />
    </Row>
    {children}
  </Card>
)

type FigureProps = { label: TextKey; amount: number; color: string; isLoading: boolean }

const Figure = ({ label, amount, color, isLoading }: FigureProps) => (
  <View style={styles.figure}>
    <Text align="center">{t(label)}</Text>
    <View style={styles.amount}>
      {isLoading ? (
        <ActivityIndicator color={colors.PRIMARY_GREEN} />
      ) : (
        <Text variant="amount" color={color}>
          {rounded(amount) || 0}
        </Text>
      )}
    </View>
  </View>
)

const styles = StyleSheet.create({
  figure: { flex: 1, alignItems: 'center', gap: 4 },
  amount: { minHeight: 32, justifyContent: 'center' },
  divider: { width: 1, alignSelf: 'stretch', backgroundColor: colors.LINE },
})
