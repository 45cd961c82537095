import type { ComponentType, ReactNode, Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

/** What the two sides of a module share: one for phones, one for the browser that plays a phone. */

export type Position = { latitude: number; longitude: number }
export type Region = Position & { latitudeDelta: number; longitudeDelta: number }
export type Edges = { top?: number; right?: number; bottom?: number; left?: number }

export type MapHandle = {
  /** Brings a place to the middle; the zoom stays as it is. */
  moveTo: (place: Position) => void
  /** Shows all places, with this much room around them. */
  fit: (places: Position[], margins?: Edges) => void
}

export type MapViewProps = {
  ref?: Ref<MapHandle>
  /** What it shows first; later moves go through the handle. */
  region: Region
  type: 'standard' | 'hybrid'
  /** What lies over its edges: the middle is the middle of the rest. */
  padding?: Edges
  /** Buttons for zooming, where the phone's map has them. */
  zoomButtons?: boolean
  /** A finger begins to move it. */
  onDrag?: () => void
  /** It has come to rest, whoever moved it. */
  onRest?: (region: Region) => void
  children?: ReactNode
}

export type MarkerProps = {
  coordinate: Position
  /** The point of its drawing that stands on the place, from 0 to 1; the middle of the foot unless given. */
  anchor?: { x: number; y: number }
  /** What a screen reader says. */
  label?: string
  onPress?: () => void
  /** Lies over the others where they meet. */
  isOnTop?: boolean
  /** Opens in a bubble when it is pressed. */
  callout?: ReactNode
  /** Its drawing; the map's own pin unless given. */
  children?: ReactNode
}

export type LineProps = { coordinates: Position[]; color: string; width: number }

export type AnimationProps = {
  source: object
  autoPlay?: boolean
  loop?: boolean
  /** It has played to its end; never where it loops. */
  onFinish?: () => void
  style?: StyleProp<ViewStyle>
}

export type VideoProps = {
  source: string
  paused?: boolean
  onLoadStart?: () => void
  onLoad?: () => void
  /** Ten times a second while it plays, in seconds. */
  onProgress?: (at: { currentTime: number; playableDuration: number }) => void
  onEnd?: () => void
  style?: StyleProp<ViewStyle>
}

export type WebPageProps = {
  url: string
  title: string
  /** Stands in its place until it has loaded. */
  loading: ReactNode
  /** Stands there where it can't be loaded; a browser's frame says so itself. */
  failed: ComponentType<{ onRetry: () => void }>
  /** A text that a page posts to the app, with that page's address: links may have led to another one. */
  onMessage?: (text: string, from: string) => void
  /** Every change of its address, and the end of its loading. */
  onNavigate?: (page: { url: string; title: string; loading: boolean }) => void
  /** Asked before a page is loaded; false keeps it from loading. */
  shouldLoad?: (url: string) => boolean
}

export type PdfViewProps = {
  url: string
  /** The file can't be fetched, or not be read. */
  onError: () => void
}

/** A file on its way to the phone: the name that it gets there, and what the phone says of it meanwhile. */
export type Download = { name: string; title: string; text: string }

export type PictureOptions = {
  /** Lets the customer cut a square out of it, which then is this many points wide. */
  crop?: number
  /** From 0 to 1; less makes a smaller file. */
  quality?: number
}

export type ApplePayRequest = { merchantId: string; label: string; amount: string }
export type ApplePayment = {
  /** What the services charge. */
  token: object
  /** Tells the sheet, which stays open until then, how it went. */
  complete: (result: 'success' | 'fail') => Promise<void>
}

export type AppStateName = 'active' | 'inactive' | 'background'

export type DialogButton = { text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void }

export type PushMessage = { title: string; body: string }

export type ChatKeys = { appKey: string; accessKey: string }
export type ChatSettings = { themeColor: string; language: string; visitor: { name: string; number: string } }

export type GoogleAccount = { name: string | null; email: string }
export type GoogleAnswer =
  { status: 'signedIn'; account: GoogleAccount } | { status: 'cancelled' | 'inProgress' | 'notAvailable' | 'failed' }

export type UpdateOptions = {
  deploymentKey: string
  onStatus: (status: 'DOWNLOADING_PACKAGE' | 'OTHER') => void
  onProgress: (progress: { totalBytes: number; receivedBytes: number }) => void
}

export type StoreQuestion = { country: string; appID: string; current: string }
export type PublishedVersion = { version: string; isNeeded?: boolean }

export type EventValues = Record<string, unknown>
