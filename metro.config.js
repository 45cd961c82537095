import { getDefaultConfig } from 'expo/metro-config.js'

/** The bundler writes the settings into the code and keeps what it has translated: other settings, another cache. */
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))

const config = getDefaultConfig(import.meta.dirname)

export default {
  ...config,
  cacheVersion: JSON.stringify(settings.sort()),
  transformer: {
    ...config.transformer,
    /** A module runs when it is first used, not when the app starts. */
    getTransformOptions: async () => ({ transform: { inlineRequires: true } }),
  },
}
