import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { colors } from '#/ui/theme'

/** Over a map: back to where the phone is. */
export const MyLocation = ({ onPress }: { onPress: () => void }) => (
  <IconButton
    raised
    icon="my-location"
    label={nameOf('myLocation')}
    color={colors.PRIMARY_GREEN}
    onPress={onPress}
    style={{ alignSelf: 'flex-end' }}
  />
)
