import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { colors } from '#/ui/theme'

/** The button over a map that moves it to the phone's position. */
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
