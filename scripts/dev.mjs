import { spawn } from 'node:child_process'
import { install, runTool, tools } from './project.mjs'

/**
 * The app with live reload. The bundler runs once on this machine, at port 8081; every further `npm run dev` uses it
 * and has local services of its own: `npm run dev -- --port 4101`.
 */
await install()

const bundler = process.env.DEV_APP ?? 'http://localhost:8081'
const answers = () =>
  fetch(`${bundler}/status`).then(
    (reply) => reply.ok,
    () => false,
  )

if (!(await answers())) {
  const [node, expo] = tools.expo
  const args = [expo, 'start', '--web', '--port', new URL(bundler).port]
  const env = {
    ...process.env,
    CI: '0',
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    EXPO_NO_TYPESCRIPT_SETUP: '1',
    BROWSER: 'none',
  }
  const child = spawn(node, args, { env, stdio: ['ignore', 'inherit', 'inherit'] })
  process.on('exit', () => child.kill())
  while (!(await answers())) await new Promise((resolve) => setTimeout(resolve, 200))
}
process.exitCode = await runTool(
  'tsx',
  ['watch', '--clear-screen=false', 'services/main.ts', ...process.argv.slice(2)],
  {
    env: { ...process.env, DEV_APP: bundler },
  },
)
