import { File, Paths } from 'expo-file-system'
import { shareAsync } from 'expo-sharing'

/** Fetches a PDF file; then the phone asks what to do with it: keep, open or send it. */
export async function savePdfFile(url: string, name: string): Promise<void> {
  const place = Paths.join(Paths.document, name)
  await File.downloadFileAsync(url, new File(place), { idempotent: true })
  void shareAsync(place, { mimeType: 'application/pdf', UTI: 'com.adobe.pdf' })
}
