import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tellLanguage } from '#/platform/browser/tellLanguage'
import type { WebPageProps } from '#/platform/types'

/** A web page in a frame. It sends messages to the app by `window.parent.postMessage(text, '*')`. */
export function WebPage({ url, title, loading, onMessage, onNavigate, shouldLoad }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const [isLoading, setIsLoading] = useState(true)
  const [isAllowed, setIsAllowed] = useState(false)

  const ask = useEffectEvent((address: string) => shouldLoad?.(address) ?? true)
  useEffect(() => {
    tellLanguage()
    setIsAllowed(ask(url))
  }, [url])

  const receive = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source === frame.current?.contentWindow && typeof data === 'string') onMessage?.(data)
  })
  useEffect(() => {
    window.addEventListener('message', receive)
    return () => window.removeEventListener('message', receive)
  }, [])

  const loaded = () => {
    setIsLoading(false)
    const page = readable(frame.current)
    onNavigate?.({ url: page?.URL ?? url, title: page?.title ?? '', loading: false })
  }

  return (
    <View style={styles.page}>
      {isAllowed && <iframe ref={frame} src={url} title={title} onLoad={loaded} style={frameStyle} />}
      {isLoading && <View style={styles.loading}>{loading}</View>}
    </View>
  )
}

/** Undefined for pages of other hosts: the browser does not let the app read them. */
const readable = (frame: HTMLIFrameElement | null) => frame?.contentDocument

const frameStyle = { flex: 1, width: '100%', border: 0 }

const styles = StyleSheet.create({
  page: { flex: 1 },
  loading: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
})
