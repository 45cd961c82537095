import { useWindowDimensions } from 'react-native'

/** A small phone, on which what lies over a map has to make do with less. */
export const useIsLow = () => useWindowDimensions().height < 700
