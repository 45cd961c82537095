import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { WebView } from 'react-native-webview'
import type { WebPageProps } from '#/platform/types'

/** A page of the web inside the app. It posts to the app through `window.ReactNativeWebView.postMessage(text)`. */
export function WebPage({ url, title, loading, onMessage, onNavigate, shouldLoad }: WebPageProps) {
  return (
    <WebView
      source={{ uri: url }}
      accessibilityLabel={title}
      startInLoadingState
      renderLoading={() => <View style={styles.loading}>{loading ?? <ActivityIndicator size="large" />}</View>}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      onNavigationStateChange={onNavigate}
      onShouldStartLoadWithRequest={(request) => shouldLoad?.(request.url) ?? true}
    />
  )
}

const styles = StyleSheet.create({
  loading: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
})
