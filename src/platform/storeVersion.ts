import { askJson } from '#/core/client'
import { config } from '#/core/config'
import { phone } from '#/platform/phone'
import type { PublishedVersion, StoreQuestion } from '#/platform/types'

/** The app's newest version in the phone's store. Undefined if `STORE_VERSION_URL` is not set. */
export async function publishedVersion({
  country,
  appID,
  current,
}: StoreQuestion): Promise<PublishedVersion | undefined> {
  if (!config.STORE_VERSION_URL) return undefined
  const query = new URLSearchParams({ platform: phone.os, country, app: appID, version: current })
  return askJson(`${config.STORE_VERSION_URL}?${query}`)
}
