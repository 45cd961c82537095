import { useWindowDimensions } from 'react-native'

/** True on small phones, on which panels over a map must be lower. */
export const useIsLow = () => useWindowDimensions().height < 700
