import { View, type ViewProps } from 'react-native'

type RowProps = ViewProps & {
  gap?: number
  /** Spreads the children over the whole width. */
  apart?: boolean
}

export const Row = ({ gap = 8, apart = false, style, ...props }: RowProps) => (
  <View
    {...props}
    style={[
      { flexDirection: 'row', alignItems: 'center', gap, justifyContent: apart ? 'space-between' : undefined },
      style,
    ]}
  />
)
