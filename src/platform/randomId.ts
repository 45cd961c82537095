/** A random UUID (version 4), made with a secure generator. */
export { randomUUID as randomId } from 'expo-crypto'
