import type { ComponentType, ReactNode, Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

/** Types that the modules for phones share with their counterparts for the browser. */

export type Position = { latitude: number; longitude: number }
export type Region = Position & { latitudeDelta: number; longitudeDelta: number }
export type Edges = { top?: number; right?: number; bottom?: number; left?: number }

/**
 * How to move a map. By default it glides, which Android may lose while another screen covers the map, and until the map
 * is drawn again. Without animation it is there at once, covered or not.
 */
export type MapMove = { animated?: false }

export type MapHandle = {
  /** Moves the map so that the place is in the middle, without zooming. */
  moveTo: (place: Position, how?: MapMove) => void
  /** Moves and zooms the map so that all places are visible. */
  fit: (places: Position[], margins?: Edges, how?: MapMove) => void
}

export type MapViewProps = {
  ref?: Ref<MapHandle>
  /** The first region. Later changes have no effect: use the `MapHandle`. */
  region: Region
  type: 'standard' | 'hybrid'
  /** Widths of the edges that other elements cover. The map's middle is the middle of the visible rest. */
  padding?: Edges
  /** Shows zoom buttons, on Android only. */
  zoomButtons?: boolean
  /** The map can be moved from now on. Android loses earlier moves. */
  onReady?: () => void
  /** The customer begins to drag the map, or to zoom it with his fingers. */
  onDrag?: () => void
  /** The map has stopped moving, after a drag or a `MapHandle` call. */
  onRest?: (region: Region) => void
  children?: ReactNode
}

export type MarkerProps = {
  coordinate: Position
  /** The point of the drawing that marks the place, from 0 to 1. By default the middle of its lower edge. */
  anchor?: { x: number; y: number }
  /** For screen readers. */
  label?: string
  onPress?: () => void
  /** Draws this marker above the others. */
  isOnTop?: boolean
  /** Content of a bubble that opens when the marker is pressed. */
  callout?: ReactNode
  /** The drawing of the marker, without pictures. By default the map's own pin. */
  children?: ReactNode
  /** A picture in place of the drawing, this many points wide and high. */
  picture?: { source: number; size: number }
}

export type LineProps = { coordinates: Position[]; color: string; width: number }

export type AnimationProps = {
  source: object
  autoPlay?: boolean
  loop?: boolean
  /** The animation has ended. Never called for a loop. */
  onFinish?: () => void
  style?: StyleProp<ViewStyle>
}

export type VideoProps = {
  source: string
  paused?: boolean
  onLoadStart?: () => void
  onLoad?: () => void
  /** Called ten times a second during playback. Times are in seconds. */
  onProgress?: (at: { currentTime: number; playableDuration: number }) => void
  onEnd?: () => void
  style?: StyleProp<ViewStyle>
}

export type WebPageProps = {
  url: string
  title: string
  /** Shown until the page has loaded. */
  loading: ReactNode
  /** Shown if the page cannot be loaded, or if the phone has ended it. The browser has its own error page. */
  failed: ComponentType<{ onRetry: () => void }>
  /** Receives a message of the page. */
  onMessage?: (text: string) => void
  /** Called when the address changes and when a page has loaded. */
  onNavigate?: (page: { url: string; title: string; loading: boolean }) => void
  /** Called before a page is loaded. Returns false to prevent it. */
  shouldLoad?: (url: string) => boolean
}

export type PdfViewProps = {
  url: string
  /** The file could not be loaded, or is no valid PDF. */
  onError: () => void
}

/** The name of the downloaded file, and the texts of the phone's notification about it. */
export type Download = { name: string; title: string; text: string }

/** A file of the phone, as a form sends it. */
export type FileToSend = { uri: string; name?: string; type: string }

export type PictureOptions = {
  /** Lets the customer crop the picture to a square, and makes it this many pixels wide. */
  crop?: number
  /** JPEG quality from 0 to 1. */
  quality?: number
}

export type ApplePayRequest = { merchantId: string; label: string; amount: string }
export type ApplePayment = {
  /** The services need this token to charge the payment. */
  token: object
  /** Closes the payment sheet, which stays open until then. Shows the result before, if it is known. */
  complete: (result: 'success' | 'fail' | undefined) => Promise<void>
}

export type AppStateName = 'active' | 'inactive' | 'background'

export type DialogButton = { text: string; style?: 'cancel'; onPress?: () => void }

export type PushMessage = { title: string; body: string }

export type ChatKeys = { appKey: string; accessKey: string }
export type ChatSettings = { themeColor: string; language: string; visitor: { name: string; number: string } }

export type GoogleAccount = { name: string | null; email: string }
export type GoogleAnswer =
  { status: 'signedIn'; account: GoogleAccount } | { status: 'cancelled' | 'inProgress' | 'notAvailable' | 'failed' }

/** An update of the app's scripts. */
export type AppUpdate = {
  isMandatory: boolean
  /** Loads the update. The result installs it and restarts the app. */
  download: (
    onProgress: (progress: { totalBytes: number; receivedBytes: number }) => void,
  ) => Promise<() => Promise<unknown>>
}

export type StoreQuestion = { country: string; appID: string; current: string }
export type PublishedVersion = { version: string; isNeeded?: boolean }

export type EventValues = Record<string, unknown>
