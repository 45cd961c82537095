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
  /** The field for the security code, shown if the card is chosen. */
  children: ReactNode
  /** Shown below the chosen card: a button to pay with it. */
  foot?: ReactNode
  isLast: boolean
}

/**
 * A saved card to choose. The field for its security code stands beside the card's number, or below it on a narrow
 * screen. Each press on the card creates a new field, which takes the focus.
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
        label={[cardType, `****${cardNumber}`].join(' ')}
        selected={selected}
        onPress={() => {
          setPresses(presses + 1)
          onPress()
        }}
        end={isNarrow ? undefined : code}
      >
        <CardBrand cardType={cardType} />
        <Text variant="row" ltr maxFontSizeMultiplier={1}>
          ****{cardNumber}
        </Text>
      </Radio>
      {isNarrow && code && <View style={styles.below}>{code}</View>}
      {selected && foot}
    </View>
  )
}

/** Holds first and last digits, since neither alone is unique. */
export const cardKey = ({ first, cardNumber }: SavedCard) => `${first} ${cardNumber}`

export const cardRowHeight = 57
/** The least width at which the field fits beside the card's number. */
const fullWidth = 312

const styles = StyleSheet.create({
  row: { minHeight: cardRowHeight, justifyContent: 'center' },
  line: { borderBottomWidth: 1, borderBottomColor: colors.LINE },
  below: { alignSelf: 'flex-end', paddingBottom: 8 },
})
