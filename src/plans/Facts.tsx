import { rounded } from '#/core/money'
import { Row } from '#/ui/Row'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** A label and its value, at the two ends of a line. */
export type Fact = [label: string, value: string | number]

/** Lines of facts. Those without a value are left out. */
export const Facts = ({ facts }: { facts: Fact[] }) =>
  facts
    .filter(([, value]) => rounded(value) !== '')
    .map(([label, value]) => (
      <Row key={label} apart gap={16}>
        <Text style={{ flexShrink: 0, maxWidth: '65%' }}>{label.trim()}</Text>
        <Text font="medium" color={colors.HEADING} align="end">
          {value}
        </Text>
      </Row>
    ))
