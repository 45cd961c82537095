import { StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { colors, edge } from '#/ui/theme'

type ConfirmSheetProps = {
  open: boolean
  question: string
  onYes: () => void
  /** Shows "Yes" in red, for actions that delete something. */
  destroys?: boolean
  /** Called by "No", a press outside and the back key. */
  onClose: () => void
  /** Disables both answers while the action runs. */
  loading?: boolean
  /** Adds a close button above the question. */
  hasCross?: boolean
}

/** Asks for a confirmation before an action that is hard to undo. */
export function ConfirmSheet({
  question,
  onYes,
  destroys = false,
  loading = false,
  hasCross = false,
  ...sheet
}: ConfirmSheetProps) {
  return (
    <Sheet {...sheet} from="left" label={question} style={styles.panel}>
      {hasCross && (
        <IconButton icon="close" size={20} label={nameOf('close')} onPress={sheet.onClose} style={styles.cross} />
      )}
      <Text variant="row" align="center" style={styles.question}>
        {withMark(question)}
      </Text>
      <View style={styles.answers}>
        <View style={styles.answer}>
          <TextButton
            text={t('Yes')}
            size={16}
            color={destroys ? colors.DANGER : colors.DEFAULT_FONT_COLOR}
            loading={loading}
            onPress={onYes}
          />
        </View>
        <View style={[styles.answer, styles.second]}>
          <TextButton text={t('No')} size={16} disabled={loading} onPress={sheet.onClose} />
        </View>
      </View>
    </Sheet>
  )
}

/** Keeps the question mark on the line of the last word. */
const withMark = (question: string) => question.replace(/ \?$/, '\u00a0?')

const styles = StyleSheet.create({
  // The answers extend to the edges of the panel.
  panel: { paddingBottom: 0 },
  cross: { alignSelf: 'flex-end', marginTop: -12, marginEnd: -12 },
  question: { padding: 8 },
  answers: {
    flexDirection: 'row',
    marginTop: 16,
    marginHorizontal: -edge,
    borderTopWidth: 1,
    borderTopColor: colors.LINE,
  },
  answer: { flex: 1, paddingVertical: 4 },
  second: { borderStartWidth: 1, borderStartColor: colors.LINE },
})
