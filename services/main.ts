import { parseArgs } from 'node:util'
import { startServices } from './server'

/** Starts the local services: `tsx services/main.ts --port 4100`. */
const { values } = parseArgs({ options: { port: { type: 'string', default: '4000' }, app: { type: 'string' } } })

const start = (port: number) => startServices({ port, app: values.app ?? process.env.DEV_APP, drivers: true })

const services = await start(Number(values.port)).catch((failure) => {
  if (failure.code !== 'EADDRINUSE') throw failure
  console.log(`Port ${values.port} is taken; another one is used.`)
  return start(0)
})
console.log(`Tovrak is ready: ${services.url}`)
