import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type Language, language } from '#/core/translations'
import { show } from '#/platform/browser/overlay'
import { systemBold, systemFont } from '#/platform/browser/systemFont'
import { PdfView } from '#/platform/PdfView'

const words: Record<Language, { done: string }> = { en: { done: 'Done' }, ara: { done: 'تم' }, urd: { done: 'ہو گیا' } }

/** The file preview of the simulated iPhone. */
export const showPreview = (url: string, name: string) =>
  void show<void>((done) => <DocumentPreview url={url} name={name} onClose={() => done()} />)

function DocumentPreview({ url, name, onClose }: { url: string; name: string; onClose: () => void }) {
  const insets = useSafeAreaInsets()
  return (
    <View role="dialog" aria-label={name} style={[styles.page, { paddingTop: insets.top }]}>
      <View style={styles.header}>
        <Pressable role="button" onPress={onClose} style={styles.done}>
          <Text style={styles.link}>{words[language()].done}</Text>
        </Pressable>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </View>
      <PdfView url={url} onError={onClose} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F7F7F7' },
  header: { flexDirection: 'row', alignItems: 'center', height: 48, paddingHorizontal: 16, gap: 16 },
  done: { minHeight: 44, justifyContent: 'center' },
  link: { ...systemBold, fontSize: 17, color: '#007AFF' },
  name: { ...systemFont, flex: 1, fontSize: 15, textAlign: 'center', color: '#191C1A' },
})
