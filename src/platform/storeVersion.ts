import { askJson } from '#/core/client'
import { config } from '#/core/config'
import { phone } from '#/platform/phone'
import type { PublishedVersion, StoreQuestion } from '#/platform/types'

/** The version that the phone's store offers; nothing where no address for it is set. */
export async function publishedVersion({
  country,
  appID,
  current,
}: StoreQuestion): Promise<PublishedVersion | undefined> {
  if (!config.STORE_VERSION_URL) return undefined
  const query = new URLSearchParams({ platform: phone.os, country, app: appID, version: current })
  return askJson(`${config.STORE_VERSION_URL}?${query}`)
}
