import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { FullButton } from '#/ui/FullButton'
import { Row } from '#/ui/Row'

/** The buttons at the foot of a card: two side by side, or one in the middle. */
export const Actions = ({ children }: { children: ReactNode }) => <Row style={styles.row}>{children}</Row>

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
  row: { justifyContent: 'center', marginTop: 4 },
  button: { flex: 1, maxWidth: 200, height: 44 },
})
