// Draws the pictures of the app and the logos on invoices:
//
//   node art/export.mjs           all of them
//   node art/export.mjs visa      those whose file name holds "visa"
//
// To add a picture, add an entry to pictures.mjs: its file, its width and height on the screen, its SVG.
// Every picture is written once, at three times its size: that is sharp on all phones. Commit the
// results. This needs Chromium and pngquant.
import { spawnSync } from 'node:child_process'
import { mkdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname } from 'node:path'
import { fileURLToPath } from 'node:url'
import { chromium } from '@playwright/test'
import { findChromium, stop } from '../scripts/project.mjs'
import { animations } from './animations.mjs'
import { pictures } from './pictures.mjs'

if (spawnSync('pngquant', ['--version']).error)
  stop('Please install pngquant first: without it, the files would become three times as large.')

const require = createRequire(import.meta.url)
const fonts = {
  MaterialIcons: '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialIcons.ttf',
  FontAwesome: '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/FontAwesome.ttf',
  Roboto: '@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf',
  RobotoItalic: '@expo-google-fonts/roboto/900Black_Italic/Roboto_900Black_Italic.ttf',
  Arabic: '@expo-google-fonts/noto-sans-arabic/700Bold/NotoSansArabic_700Bold.ttf',
}
const fontFaces = Object.entries(fonts).map(([name, file]) => {
  const data = readFileSync(require.resolve(file)).toString('base64')
  return `@font-face { font-family: ${name}; src: url(data:font/ttf;base64,${data}) }`
})

const target = (file) => {
  const path = fileURLToPath(new URL(`../${file}`, import.meta.url))
  mkdirSync(dirname(path), { recursive: true })
  return path
}

const wanted = process.argv[2] ?? ''
for (const { file, document } of animations.filter(({ file }) => file.includes(wanted))) {
  writeFileSync(target(file), `${JSON.stringify(document)}\n`)
}

const chosen = pictures.filter(({ file }) => file.includes(wanted))
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] })

async function draw(scale, jobs) {
  const page = await browser.newPage({ deviceScaleFactor: scale })
  await page.setContent(`<style>${fontFaces.join('')} body { margin: 0 } svg { display: block }</style><body>`)
  for (const { file, width, height, svg } of jobs) {
    const path = target(file)
    await page.setViewportSize({ width: Math.ceil(width), height: Math.ceil(height) })
    await page.evaluate(async (markup) => {
      document.body.innerHTML = markup
      document.body.getBoundingClientRect()
      await document.fonts.ready
    }, `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${svg}</svg>`)
    const jpeg = path.endsWith('.jpg')
    await page.screenshot(jpeg ? { path, type: 'jpeg', quality: 82 } : { path, omitBackground: true })
    // pngquant can write fewer than 8 bits per channel, which the PDF files of invoices do not support.
    if (!jpeg && !file.startsWith('services/media/logo/'))
      spawnSync('pngquant', ['--force', '--skip-if-larger', '--strip', '--quality', '70-95', '--output', path, path])
    console.log(
      `${path.split('/').slice(-2).join('/')}  ${width * scale} × ${height * scale}  ${Math.ceil(statSync(path).size / 1024)} KB`,
    )
  }
}

await draw(
  1,
  chosen.filter(({ scale }) => scale === 1),
)
await draw(
  3,
  chosen.filter(({ scale }) => scale !== 1),
)
await browser.close()
