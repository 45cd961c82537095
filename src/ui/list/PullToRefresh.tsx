import { RefreshControl, type RefreshControlProps } from 'react-native'
import { colors } from '#/ui/theme'

/** Pulling a list down loads it anew: the phone's own control. */
export const PullToRefresh = (props: RefreshControlProps) => (
  <RefreshControl {...props} colors={[colors.PRIMARY_GREEN]} tintColor={colors.PRIMARY_GREEN} />
)
