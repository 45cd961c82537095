import { setTimeout as wait } from 'node:timers/promises'
import { browserSettings, expoEnvironment, install, launch, runTool, stop, tools } from './project.mjs'

/**
 * Starts the app with live reload. The bundler runs at port 8081. Further `npm run dev` commands share it, and start
 * local services of their own: `npm run dev -- --port 4101`.
 */
await install()

const bundler = process.env.DEV_APP ?? 'http://localhost:8081'
const answers = () =>
  fetch(`${bundler}/status`).then(
    (reply) => reply.ok,
    () => false,
  )

if (!(await answers())) {
  const args = [tools.expo, 'start', '--web', '--localhost', '--port', new URL(bundler).port]
  const started = launch(process.execPath, args, {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...expoEnvironment(browserSettings()), CI: '0' },
  })
  while (!(await answers())) {
    if (started.exitCode !== null) stop('The bundler needs that port. Name another: DEV_APP=http://localhost:8082')
    await wait(200)
  }
}
const services = ['watch', '--clear-screen=false', 'services/main.ts', ...process.argv.slice(2)]
process.exit(await runTool('tsx', services, { env: { ...process.env, DEV_APP: bundler } }))
