import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { WebView } from 'react-native-webview'
import { isWebPage } from '#/platform/linkKinds'
import { openLink } from '#/platform/links'
import type { WebPageProps } from '#/platform/types'

/** A web page inside the app. It sends messages to the app by `window.ReactNativeWebView.postMessage(text)`. */
export function WebPage({ url, title, loading, failed: Failed, onMessage, onNavigate, shouldLoad }: WebPageProps) {
  const page = useRef<WebView>(null)
  return (
    <WebView
      ref={page}
      source={{ uri: url }}
      accessibilityLabel={title}
      startInLoadingState
      renderLoading={() => <View style={styles.loading}>{loading}</View>}
      renderError={() => (
        <View style={styles.failed}>
          <Failed onRetry={() => page.current?.reload()} />
        </View>
      )}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, nativeEvent.url)}
      onNavigationStateChange={onNavigate}
      // The library would open addresses that are not in this list in other apps.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => canLoad(request.url) && (shouldLoad?.(request.url) ?? true)}
      onOpenWindow={({ nativeEvent }) => isWebPage(nativeEvent.targetUrl) && void openLink(nativeEvent.targetUrl)}
    />
  )
}

/** Pages can contain frames at "about:blank". */
const canLoad = (url: string) => isWebPage(url) || url.startsWith('about:')

const styles = StyleSheet.create({
  loading: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  /** Covers the error page of the system. */
  failed: { ...StyleSheet.absoluteFill, backgroundColor: '#FFF' },
})
