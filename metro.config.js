import { getDefaultConfig } from 'expo/metro-config.js'

/** The bundler writes the settings into the code and keeps what it has translated: other settings, another cache. */
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))

export default { ...getDefaultConfig(import.meta.dirname), cacheVersion: JSON.stringify(settings.sort()) }
