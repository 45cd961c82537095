import { createRequire } from 'node:module'
import { basename, dirname } from 'node:path'
import type { FastifyInstance } from 'fastify'

/** Serves the app's fonts to the services' web pages: `<link rel="stylesheet" href="/fonts.css">`. */

const arabic = 'unicode-range: U+0600-06FF, U+0750-077F, U+0870-08FF, U+200C-200F, U+FB50-FDFF, U+FE70-FEFF'
const faces = [
  { weight: 400, file: 'roboto/400Regular/Roboto_400Regular.ttf' },
  { weight: 500, file: 'roboto/500Medium/Roboto_500Medium.ttf' },
  { weight: 700, file: 'roboto/700Bold/Roboto_700Bold.ttf' },
  { weight: 400, file: 'noto-sans-arabic/400Regular/NotoSansArabic_400Regular.ttf', only: arabic },
  { weight: 500, file: 'noto-sans-arabic/500Medium/NotoSansArabic_500Medium.ttf', only: arabic },
  { weight: 700, file: 'noto-sans-arabic/700Bold/NotoSansArabic_700Bold.ttf', only: arabic },
]

const style = faces
  .map(
    ({ weight, file, only = '' }) =>
      `@font-face { font-family: Roboto; font-weight: ${weight}; src: url(/fonts/${file}); ${only} }`,
  )
  .join('\n')

export function serveFonts(server: FastifyInstance) {
  const { resolve } = createRequire(import.meta.url)
  server.get('/fonts.css', (_, reply) => reply.type('text/css').send(style))
  for (const { file } of faces) {
    const path = resolve(`@expo-google-fonts/${file}`)
    server.get(`/fonts/${file}`, (_, reply) => reply.sendFile(basename(path), dirname(path)))
  }
}
