import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { WebView } from 'react-native-webview'
import { isContact, isWebPage } from '#/platform/linkKinds'
import { openLink } from '#/platform/links'
import type { WebPageProps } from '#/platform/types'

/** A web page inside the app. It sends messages to the app by `window.ReactNativeWebView.postMessage(text)`. */
export function WebPage({ url, title, loading, failed: Failed, onMessage, onNavigate, shouldLoad }: WebPageProps) {
  const page = useRef<WebView>(null)
  const [isLost, setIsLost] = useState(false)
  const lose = () => setIsLost(true)
  // To save memory, phones end a page while the customer reads his code in another app. It would stay white.
  if (isLost) {
    return (
      <View style={{ flex: 1 }}>
        <Failed onRetry={() => setIsLost(false)} />
      </View>
    )
  }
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
      onRenderProcessGone={lose}
      onContentProcessDidTerminate={lose}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      onNavigationStateChange={onNavigate}
      // The library would open addresses that are not in this list in other apps.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => canLoad(request.url) && (shouldLoad?.(request.url) ?? true)}
      onOpenWindow={({ nativeEvent }) => void openLink(nativeEvent.targetUrl)}
    />
  )
}

/** Links for a call or a mail open in the phone's app for it. Pages can contain frames at "about:blank". */
function canLoad(url: string) {
  if (isContact(url)) void openLink(url)
  return isWebPage(url) || url.startsWith('about:')
}

const styles = StyleSheet.create({
  loading: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  /** Covers the error page of the system. */
  failed: { ...StyleSheet.absoluteFill, backgroundColor: '#FFF' },
})
