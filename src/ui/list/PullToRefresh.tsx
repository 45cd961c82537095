import { RefreshControl, type RefreshControlProps } from 'react-native'
import { colors } from '#/ui/theme'

/** The phone's own control to refresh a list by pulling it down. */
export const PullToRefresh = (props: RefreshControlProps) => (
  <RefreshControl {...props} colors={[colors.PRIMARY_GREEN]} tintColor={colors.PRIMARY_GREEN} />
)
