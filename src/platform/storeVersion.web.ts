import { askJson } from '#/core/client'
import { phone } from '#/platform/phone'
import type { PublishedVersion, StoreQuestion } from '#/platform/types'

export async function publishedVersion({
  country,
  appID,
  current,
}: StoreQuestion): Promise<PublishedVersion | undefined> {
  const query = new URLSearchParams({ platform: phone.os, country, app: appID, version: current })
  return askJson(`/phone/store?${query}`)
}
