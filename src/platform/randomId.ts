import { uuid } from 'expo-modules-core'

/** A version-4 UUID that nobody can guess. */
export const randomId = (): string => uuid.v4()
