import { uuid } from 'expo-modules-core'

/** A random UUID (version 4), made with a secure generator. */
export const randomId = (): string => uuid.v4()
