import { parseArgs } from 'node:util'
import { startServices } from './server'

/** Starts the local services by themselves: `tsx services/main.ts --port 4100`. */
const { values } = parseArgs({
  options: { port: { type: 'string', default: '4000' }, host: { type: 'string' }, app: { type: 'string' } },
})

const services = await startServices({
  port: Number(values.port),
  host: values.host,
  app: values.app ?? process.env.DEV_APP,
  drivers: true,
})
console.log(`Tovrak is ready: ${services.url}`)
