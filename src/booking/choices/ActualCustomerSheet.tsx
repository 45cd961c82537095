import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Sheet } from '#/ui/Sheet'
import { TextField } from '#/ui/TextField'

type ActualCustomerSheetProps = {
  open: boolean
  onClose: () => void
  mobileNumber: string | null
  onType: (text: string) => void
  error: boolean
  onConfirm: () => void
  loading?: boolean
  /** More fields below the number. */
  children?: ReactNode
}

/** Asks for the customer for whom a partner books. */
export const ActualCustomerSheet = ({
  open,
  onClose,
  mobileNumber,
  onType,
  error,
  onConfirm,
  loading,
  children,
}: ActualCustomerSheetProps) => (
  <Sheet open={open} onClose={onClose} locked={loading} title={t('Actual_Customer_details')}>
    <View style={styles.content}>
      <TextField
        kind="phone"
        autoFocus
        label={`${t('Customer_mobile_number')}*`}
        placeholder={t('Customer_mobile_number')}
        value={mobileNumber ?? ''}
        editable={!loading}
        onChangeText={onType}
        error={error}
      />
      {children}
      <FullButton text={t('confirm')} loading={loading} onPress={onConfirm} />
    </View>
  </Sheet>
)

const styles = StyleSheet.create({ content: { gap: 16, paddingTop: 8 } })
