import { StyleSheet } from 'react-native'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Row } from '#/ui/Row'
import { touchSize } from '#/ui/theme'

type LateActionsProps = {
  orderID: string
  onChangeTime: () => void
  onCancel: () => void
  /** The text of the button that cancels the missing drivers or the order; undefined while it is too early for that. */
  cancelText: string | undefined
  /** Whether this order is being cancelled. */
  loading: boolean
}

/** The buttons for an order that lacks drivers: change its pick-up time, or cancel the missing drivers. */
export const LateActions = ({ orderID, onChangeTime, onCancel, cancelText, loading }: LateActionsProps) => (
  <Row style={styles.row}>
    <FullButton {...look} text={t('Change_Pick_up_time')} about={orderID} loading={loading} onPress={onChangeTime} />
    {cancelText && (
      <FullButton {...look} color="#E14729" text={cancelText} about={orderID} loading={loading} onPress={onCancel} />
    )}
  </Row>
)

const styles = StyleSheet.create({
  row: { justifyContent: 'center', marginTop: 4 },
  button: { flex: 1, maxWidth: 200, height: 'auto', minHeight: touchSize },
})

const look = {
  outline: true,
  style: styles.button,
  textProps: { size: 13, font: 'medium', rtl: { size: 14, font: 'bold' }, numberOfLines: 2 },
} as const
