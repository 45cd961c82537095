import type { ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { FullButton } from '#/ui/FullButton'

/** The buttons at the foot of a card: two side by side, or one in the middle. */
export const Actions = ({ children }: { children: ReactNode }) => (
  // A button that is busy lets presses through: they end here, and do not open what the card stands for.
  <Pressable accessible={false} tabIndex={-1} style={styles.row}>
    {children}
  </Pressable>
)

type ActionButtonProps = {
  text: string
  onPress: () => void
  loading: boolean
  disabled?: boolean
  destroys?: boolean
}

export const ActionButton = ({ destroys = false, ...button }: ActionButtonProps) => (
  <FullButton
    outline
    {...button}
    color={destroys ? '#E14729' : undefined}
    style={styles.button}
    textProps={{ size: 13, font: 'medium', rtl: { size: 14, font: 'bold' }, numberOfLines: 2 }}
  />
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 8, marginTop: 4 },
  button: { flex: 1, maxWidth: 200, height: 44 },
})
