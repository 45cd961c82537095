import { browserSettings, buildApp, install, runTool } from './project.mjs'

/** Installs and builds what is missing, then starts the local services and the app. */
await install()
const app = await buildApp(browserSettings())
process.exitCode = await runTool('tsx', ['services/main.ts', '--app', app, ...process.argv.slice(2)])
