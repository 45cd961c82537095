import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

export default defineConfig({
  resolve: {
    alias: { '#': fileURLToPath(new URL('./src', import.meta.url)) },
    extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.js', '.json'],
  },
  test: {
    include: ['{src,services,scripts,phones}/**/*.test.{ts,mjs}'],
    env: { TZ: 'Asia/Riyadh' },
    testTimeout: 120_000,
    // Shows what a test has logged only if it fails.
    silent: 'passed-only',
  },
})
