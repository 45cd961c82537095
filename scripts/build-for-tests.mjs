import { buildApp } from './project.mjs'

/** Builds the app for the journeys, unless DEV_APP names a build or a development server. */
export default async function prepare() {
  process.env.DEV_APP ??= await buildApp()
}
