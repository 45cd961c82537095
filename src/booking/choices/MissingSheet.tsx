import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'

type MissingSheetProps = { open: boolean; onClose: () => void; text: string; title?: string }

/** In place of a choice that has nothing to offer: says why. */
export const MissingSheet = ({ text, ...sheet }: MissingSheetProps) => (
  <Sheet {...sheet} label={text}>
    <Text variant="row" align="center" style={{ paddingVertical: 24 }}>
      {text}
    </Text>
  </Sheet>
)
