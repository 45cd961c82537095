import { buildApp } from './project.mjs'

/** The journeys run against the app as it is now: a build, or the development server that DEV_APP names. */
export default async function prepare() {
  process.env.DEV_APP ??= await buildApp()
}
