import { browserSettings, buildApp, install, runTool } from './project.mjs'

/** Everything that it takes to use Tovrak on this machine. */
await install()
const app = await buildApp(browserSettings())
process.exitCode = await runTool('tsx', ['services/main.ts', '--app', app, ...process.argv.slice(2)])
