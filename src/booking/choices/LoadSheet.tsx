import { Fragment, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { BookingForm } from '#/booking/choices/bookingForm'
import { isOtherLoad, isPricedByPiece, loadTitle } from '#/booking/choices/loads'
import { MissingSheet } from '#/booking/choices/MissingSheet'
import { localized } from '#/core/language'
import type { LoadType } from '#/core/records'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'
import { Icon } from '#/ui/Icon'
import { Notice } from '#/ui/Notice'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextField } from '#/ui/TextField'
import { Touchable } from '#/ui/Touchable'
import { colors } from '#/ui/theme'

type LoadSheetProps = {
  open: boolean
  onClose: () => void
  /** Undefined until a truck type is chosen. */
  loads: LoadType[] | undefined
  form: Pick<BookingForm, 'selectedLoad' | 'otherLoadType' | 'loadQuantity' | 'insuranceMsg' | 'error'>
  onSelect: (load: LoadType) => void
  onType: (field: 'otherLoadType' | 'loadQuantity', text: string) => void
  onDone: () => void
  loading: boolean
  /** Shown above the list. */
  children?: ReactNode
}

export function LoadSheet({ open, onClose, loads, onDone, loading, children, ...list }: LoadSheetProps) {
  if (!loads) return <MissingSheet open={open} onClose={onClose} text={t('Please_select_truck_type')} />
  const { insuranceMsg } = list.form
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('Select_Type_of_load')}
      // Only the list scrolls, so that the notice about the insurance stays visible, also above the keyboard.
      scrolls={false}
      footer={<FullButton text={t('DONE')} loading={loading} onPress={onDone} />}
    >
      {children}
      {insuranceMsg && (
        <View style={styles.notice}>
          <Notice text={localized(insuranceMsg)} />
        </View>
      )}
      {loads.length > 0 ? (
        <ScrollView bounces={false} keyboardShouldPersistTaps="handled" style={styles.list}>
          <LoadList {...list} loads={loads} onDone={onDone} />
        </ScrollView>
      ) : (
        <Text align="center" style={styles.missing}>
          {t('No_load_types_are_available')}
        </Text>
      )}
    </Sheet>
  )
}

const LoadList = ({
  loads,
  form: { selectedLoad, otherLoadType, loadQuantity, error },
  onSelect,
  onType,
  onDone,
}: Pick<LoadSheetProps, 'form' | 'onSelect' | 'onType' | 'onDone'> & { loads: LoadType[] }) => (
  <View role="radiogroup" aria-label={t('Select_Type_of_load')}>
    {loads.map((load) => {
      const isChosen = load.label === selectedLoad?.label
      return (
        <Fragment key={load.label}>
          <Touchable
            accessibilityRole="radio"
            accessibilityLabel={loadTitle(load)}
            aria-checked={isChosen}
            onPress={() => onSelect(load)}
            style={styles.row}
          >
            <Text
              variant="row"
              font={isChosen ? 'medium' : 'regular'}
              color={isChosen ? colors.PRIMARY_GREEN : '#515151'}
              style={styles.name}
            >
              {loadTitle(load)}
            </Text>
            {isChosen && <Icon name="check-circle" size={20} color={colors.PRIMARY_GREEN} />}
          </Touchable>
          {isChosen && isPricedByPiece(load) && (
            <TextField
              kind="number"
              autoFocus
              placeholder={t('Enter_load_quantity')}
              value={loadQuantity ?? ''}
              error={error.has('loadQuantity')}
              onChangeText={(text) => onType('loadQuantity', text)}
              onSubmitEditing={onDone}
              style={styles.field}
            />
          )}
          {isChosen && isOtherLoad(load) && (
            <TextField
              autoFocus
              placeholder={t('Enter_load_type')}
              value={otherLoadType ?? ''}
              error={error.has('otherLoadType')}
              onChangeText={(text) => onType('otherLoadType', text)}
              onSubmitEditing={onDone}
              style={styles.field}
            />
          )}
        </Fragment>
      )
    })}
  </View>
)

const styles = StyleSheet.create({
  missing: { paddingVertical: 24 },
  notice: { paddingBottom: 8 },
  list: { flexGrow: 0, flexShrink: 1 },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.LINE,
  },
  name: { flex: 1 },
  field: { marginVertical: 8 },
})
