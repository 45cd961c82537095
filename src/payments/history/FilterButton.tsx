import { StyleSheet } from 'react-native'
import { t } from '#/core/translations'
import { type TransactionFilter, transactionFilters } from '#/payments/history/transactions'
import { Icon } from '#/ui/Icon'
import { Popover } from '#/ui/Popover'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, edge, touchSize } from '#/ui/theme'

type FilterButtonProps = {
  filter: TransactionFilter
  onChoose: (filter: TransactionFilter) => void
  hasCredit?: boolean
}

const filters = Object.keys(transactionFilters) as TransactionFilter[]

/** Shows the filter of a transaction list in the header, and opens the menu to change it. */
export function FilterButton({ filter, onChoose, hasCredit = false }: FilterButtonProps) {
  const label = filter === 'all' ? t('Filter_By') : t(transactionFilters[filter])
  return (
    <Popover
      label={label}
      anchor={
        <Row gap={6}>
          <Text color={colors.WHITE_COLOR} style={styles.capitals}>
            {label}
          </Text>
          <Icon name="filter-list" size={22} color={colors.WHITE_COLOR} />
        </Row>
      }
      style={styles.button}
    >
      {(close) =>
        filters
          .filter((one) => hasCredit || one !== 'credit')
          .map((one, index) => (
            <Touchable
              key={one}
              accessibilityRole="radio"
              accessibilityLabel={t(transactionFilters[one])}
              aria-checked={one === filter}
              onPress={() => {
                onChoose(one)
                close()
              }}
              style={[styles.option, index > 0 && styles.rule]}
            >
              <Text variant="row" style={[styles.capitals, { flex: 1 }]}>
                {t(transactionFilters[one])}
              </Text>
              {one === filter && <Icon name="check-circle" size={20} color={colors.PRIMARY_GREEN} />}
            </Touchable>
          ))
      }
    </Popover>
  )
}

const styles = StyleSheet.create({
  button: { minHeight: touchSize, justifyContent: 'center' },
  capitals: { textTransform: 'capitalize' },
  option: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: edge },
  rule: { borderTopWidth: 1, borderTopColor: colors.LINE },
})
