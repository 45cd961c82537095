import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'

type MissingSheetProps = { open: boolean; onClose: () => void; text: string; title?: string }

/** Shown instead of a sheet that has nothing to choose from. The text says why. */
export const MissingSheet = ({ text, ...sheet }: MissingSheetProps) => (
  <Sheet {...sheet} label={text}>
    <Text variant="row" align="center" style={{ paddingVertical: 24 }}>
      {text}
    </Text>
  </Sheet>
)
