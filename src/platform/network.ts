import { fetch } from '@react-native-community/netinfo'

/** Checks once whether the phone is connected. */
export const isOnline = async (): Promise<boolean> => (await fetch()).isConnected === true
