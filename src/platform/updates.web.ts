import type { ComponentType } from 'react'
import { askJson, ifAnswered } from '#/core/client'
import { restartApp } from '#/platform/app'
import { offerUpdate } from '#/platform/offerUpdate'
import type { UpdateOptions } from '#/platform/types'

export const withUpdates = <Props extends object>(Root: ComponentType<Props>): ComponentType<Props> => Root

type Found = { available: boolean; bytes?: number }

let isRunning = false

/** Plays an update: asks the local services whether there is one, offers it, shows its progress and restarts the app. */
export async function synchronize({ onStatus, onProgress }: UpdateOptions): Promise<void> {
  if (isRunning) return
  isRunning = true
  try {
    const found = await ifAnswered(askJson<Found>('/phone/update'))
    if (!found?.available || !(await offerUpdate({ isMandatory: false }))) return onStatus('OTHER')
    const totalBytes = found.bytes ?? 12_582_912
    onStatus('DOWNLOADING_PACKAGE')
    for (let part = 0; part <= 20; part += 1) {
      onProgress({ totalBytes, receivedBytes: Math.round((totalBytes * part) / 20) })
      await new Promise((resolve) => setTimeout(resolve, 150))
    }
    onStatus('OTHER')
    await ifAnswered(askJson('/phone/update', { method: 'POST' }))
    restartApp()
  } finally {
    isRunning = false
  }
}
