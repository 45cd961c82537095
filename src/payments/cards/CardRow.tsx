import { Fragment, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SavedCard } from '#/core/records'
import { CardBrand } from '#/payments/cards/CardBrand'
import { Radio } from '#/ui/form/Radio'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type CardRowProps = {
  card: SavedCard
  selected: boolean
  onPress: () => void
  /** Asks for the code of the chosen card: a `CvvField`. */
  children: ReactNode
  /** Below the chosen card: the way to pay with it at once. */
  foot?: ReactNode
  isLast: boolean
}

/**
 * A saved card to choose. The field for its code stands beside its number, or below it where the row is short. A card
 * that is chosen again asks for its code again.
 */
export function CardRow({ card: { cardType, cardNumber }, selected, onPress, children, foot, isLast }: CardRowProps) {
  const [width, setWidth] = useState(fullWidth)
  const isNarrow = width < fullWidth
  const [presses, setPresses] = useState(0)
  const code = selected && <Fragment key={presses}>{children}</Fragment>
  return (
    <View
      style={[styles.row, !isLast && styles.line, selected && foot ? { paddingTop: 8 } : undefined]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Radio
        label={`${cardType} ****${cardNumber}`}
        selected={selected}
        onPress={() => {
          setPresses(presses + 1)
          onPress()
        }}
        end={isNarrow ? undefined : code}
      >
        <CardBrand cardType={cardType} />
        <Text variant="row" ltr>
          ****{cardNumber}
        </Text>
      </Radio>
      {isNarrow && code && <View style={styles.below}>{code}</View>}
      {selected && foot}
    </View>
  )
}

/** Two cards may end, or begin, with the same digits. */
export const cardKey = ({ first, cardNumber }: SavedCard) => `${first} ${cardNumber}`

export const cardRowHeight = 57
/** What the number and the field need beside one another. */
const fullWidth = 312

const styles = StyleSheet.create({
  row: { minHeight: cardRowHeight, justifyContent: 'center' },
  line: { borderBottomWidth: 1, borderBottomColor: colors.LINE },
  below: { alignSelf: 'flex-end', paddingBottom: 8 },
})
