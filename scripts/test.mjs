import { existsSync, readFileSync, rmSync } from 'node:fs'
import { buildApp, install, provideChromium, runTool } from './project.mjs'

/** Runs all checks of the project, also after a failure. The last line counts the tests. */
await install()
await provideChromium()
const building = buildApp()

const reports = { unit: 'build/unit-tests.json', journeys: 'build/journeys.json' }
for (const report of Object.values(reports)) rmSync(report, { force: true })
const failed = []

async function check(name, tool, args, env = {}) {
  console.log(`\n— ${name}`)
  if ((await runTool(tool, args, { env: { ...process.env, ...env } })) !== 0) failed.push(name)
}

await check('Types, as phones see them', 'tsc', ['--noEmit'])
await check('Types, as the browser sees them', 'tsc', ['--noEmit', '-p', 'tsconfig.web.json'])
await check('Lint', 'biome', ['check'])
await check('Unit tests', 'vitest', [
  'run',
  '--reporter=default',
  '--reporter=json',
  `--outputFile.json=${reports.unit}`,
])
await check('Journeys', 'playwright', ['test', '--reporter=list,json'], {
  DEV_APP: await building,
  PLAYWRIGHT_JSON_OUTPUT_FILE: reports.journeys,
})

const read = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {})
const { numPassedTests = 0, numFailedTests = 0 } = read(reports.unit)
const { expected = 0, flaky = 0, unexpected = 0 } = read(reports.journeys).stats ?? {}

console.log(failed.length > 0 ? `\nFailed: ${failed.join(', ')}.` : '\nAll checks passed.')
console.log(`${numPassedTests + expected + flaky} passed, ${numFailedTests + unexpected} failed`)
process.exitCode = failed.length > 0 ? 1 : 0
