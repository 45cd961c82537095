import { getDefaultConfig } from 'expo/metro-config.js'

/** The bundler writes these settings into the compiled code, so they are part of its cache key. */
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))

const config = getDefaultConfig(import.meta.dirname)

export default {
  ...config,
  cacheVersion: JSON.stringify(settings.sort()),
  transformer: {
    ...config.transformer,
    /** Runs each module when it is first used, not when the app starts. */
    getTransformOptions: async () => ({ transform: { inlineRequires: true } }),
  },
}
