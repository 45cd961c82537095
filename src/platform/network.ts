import { fetch } from '@react-native-community/netinfo'

/** One look at whether the phone has a connection. */
export const isOnline = async (): Promise<boolean> => (await fetch()).isConnected === true
