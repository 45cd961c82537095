import { NoAnswer } from '#/core/client'
import { showPreview } from '#/platform/browser/DocumentPreview'
import { banner } from '#/platform/browser/phoneLine'
import type { Download } from '#/platform/types'

export const mayStoreFiles = async (): Promise<boolean> => true

export async function downloadPdf(url: string, { title, text, name }: Download): Promise<void> {
  banner(title, text)
  await fetchFile(url, name)
}

export async function keepPdf(url: string, name: string): Promise<() => void> {
  const file = await fetchFile(url, name)
  return () => showPreview(file, name)
}

/** Downloads the file in the browser, and returns an address at which the page can read it. */
async function fetchFile(url: string, name: string): Promise<string> {
  const response = await fetch(url).catch(() => undefined)
  if (!response?.ok) throw new NoAnswer(url)
  const file = URL.createObjectURL(await response.blob())
  Object.assign(document.createElement('a'), { href: file, download: name }).click()
  return file
}
