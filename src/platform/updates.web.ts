import type { ComponentType } from 'react'
import { askJson, ifAnswered } from '#/core/client'
import { restartApp } from '#/platform/app'
import type { AppUpdate } from '#/platform/types'

export const withUpdates = <Props extends object>(Root: ComponentType<Props>): ComponentType<Props> => Root

type Found = { available: boolean; bytes?: number }

/** Plays an update, if the local services have one. */
export async function findUpdate(): Promise<AppUpdate | undefined> {
  const found = await ifAnswered(askJson<Found>('/phone/update'))
  if (!found?.available) return undefined
  return {
    isMandatory: false,
    async download(onProgress) {
      const totalBytes = found.bytes ?? 12_582_912
      for (let part = 0; part <= 20; part += 1) {
        onProgress({ totalBytes, receivedBytes: Math.round((totalBytes * part) / 20) })
        await new Promise((resolve) => setTimeout(resolve, 150))
      }
      return async () => {
        await ifAnswered(askJson('/phone/update', { method: 'POST' }))
        restartApp()
      }
    },
  }
}
