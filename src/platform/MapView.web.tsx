import 'leaflet/dist/leaflet.css'
import L from 'leaflet'
import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { createPortal } from 'react-dom'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { language } from '#/core/translations'
import { phone } from '#/platform/phone'
import type { LineProps, MapMove, MapViewProps, MarkerProps, Position, Region } from '#/platform/types'

const MapContext = createContext<L.Map | null>(null)

/** The map, for its markers and lines. The library's types lack `moved`. */
const useMap = () => useContext(MapContext) as L.Map & { dragging: { moved: () => boolean } }

/** Fractional zoom levels show thin gaps between the tiles. So tiles overlap slightly, over a similar background. */
const seamless = { width: '256.4px', height: '256.4px', mixBlendMode: 'normal' }
const grounds = { standard: '#E6EBE5', hybrid: '#B7AB93' }

const zooms = { minZoom: 2, maxZoom: 19 }

/** A map with tiles from the local services. Zooming keeps its middle, since forms take the place in the middle. */
export function MapView({ ref, region, type, padding, zoomButtons, onReady, onDrag, onRest, children }: MapViewProps) {
  const box = useRef<HTMLDivElement>(null)
  const map = useRef<L.Map>(null)
  const isDrawn = useRef(false)
  const [isReady, setIsReady] = useState(false)
  const { top = 0, right = 0, bottom = 0, left = 0 } = padding ?? {}
  /** Distance from the edges of `frame` to the visible part. `frame` makes it equal on opposite sides. */
  const inset = L.point(Math.max(left, right), Math.max(top, bottom))

  const ready = useEffectEvent(() => onReady?.())
  useEffect(() => {
    if (isReady) ready()
  }, [isReady])

  const onDragStart = useEffectEvent(() => onDrag?.())
  const onMoveEnd = useEffectEvent(() => map.current && onRest?.(regionOf(map.current, inset)))
  const start = useEffectEvent((container: HTMLElement) => {
    map.current = L.map(container, {
      ...zooms,
      attributionControl: false,
      zoomControl: false,
      keyboard: false,
      boxZoom: false,
      zoomSnap: 0,
      fadeAnimation: false,
      renderer: L.canvas({ padding: 0.5 }),
      touchZoom: 'center',
      scrollWheelZoom: 'center',
      doubleClickZoom: 'center',
    })
    map.current.fitBounds(boundsOf(region), { padding: inset })
    map.current.on({ dragstart: onDragStart, moveend: onMoveEnd })
    // Phones take a zoom by the fingers for a drag, too. Here a double tap does.
    container.addEventListener('dblclick', onDragStart, true)
    setIsReady(true)
  })

  useLayoutEffect(() => {
    const container = box.current as HTMLDivElement
    // The map of a hidden screen has no size, so it is created or resized once it is visible.
    const measure = () => {
      isDrawn.current = container.clientWidth > 0
      if (!isDrawn.current) return
      if (map.current) map.current.invalidateSize()
      else start(container)
    }
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(container)
    return () => {
      observer.disconnect()
      // The library ends a zoom by a timer, which would fail on the removed map.
      Object.assign(map.current ?? {}, { _animatingZoom: false })
      map.current?.remove()
      map.current = null
    }
  }, [])

  // Updates the map's size at once, so that a `fit` after a change of the padding uses it.
  const covered = [top, right, bottom, left].join()
  // biome-ignore lint/correctness/useExhaustiveDependencies: the padding changes the size of the frame
  useLayoutEffect(() => {
    if (box.current?.clientWidth) map.current?.invalidateSize()
  }, [covered])

  useEffect(() => {
    if (!isReady || !map.current) return
    const address = `/tiles/{z}/{x}/{y}.svg?lang=${language()}&type=${type}`
    const tiles = L.tileLayer(address, { ...zooms, keepBuffer: 4, updateWhenIdle: false })
    tiles.on('tileloadstart', ({ tile }) => Object.assign(tile.style, seamless)).addTo(map.current)
    return () => void tiles.remove()
  }, [isReady, type])

  /** Returns the map, unless Android could lose this move. */
  const movable = ({ animated }: MapMove) =>
    animated === false || phone.os === 'ios' || isDrawn.current ? map.current : null
  useImperativeHandle(ref, () => ({
    moveTo: (place, how = {}) => movable(how)?.panTo(pointOf(place), { animate: how.animated, duration: 0.5 }),
    fit: (places, margins = {}, how = {}) =>
      movable(how)?.fitBounds(L.latLngBounds(places.map(pointOf)), {
        animate: how.animated,
        paddingTopLeft: inset.add([margins.left ?? 0, margins.top ?? 0]),
        paddingBottomRight: inset.add([margins.right ?? 0, margins.bottom ?? 0]),
      }),
  }))

  // Extends the frame beyond the less covered edges, so that its middle is the middle of the visible part.
  const frame = {
    top: Math.min(0, top - bottom),
    right: Math.min(0, right - left),
    bottom: Math.min(0, bottom - top),
    left: Math.min(0, left - right),
  }
  return (
    <View style={styles.view}>
      <div
        ref={box}
        dir="ltr"
        style={{ position: 'absolute', isolation: 'isolate', background: grounds[type], ...frame }}
      />
      {isReady && (
        <MapContext value={map.current}>
          {children}
          {zoomButtons && phone.os === 'android' && <ZoomButtons />}
        </MapContext>
      )}
    </View>
  )
}

function ZoomButtons() {
  const map = useMap()
  return (
    <View style={styles.zoom}>
      <Pressable role="button" aria-label="Zoom in" onPress={() => map.zoomIn()} style={styles.zoomButton}>
        <Text style={styles.zoomSign}>+</Text>
      </Pressable>
      <Pressable role="button" aria-label="Zoom out" onPress={() => map.zoomOut()} style={styles.zoomButton}>
        <Text style={styles.zoomSign}>−</Text>
      </Pressable>
    </View>
  )
}

export function Marker({
  coordinate,
  anchor = { x: 0.5, y: 1 },
  label,
  onPress,
  isOnTop,
  callout,
  children,
  picture,
}: MarkerProps) {
  const map = useMap()
  const [element] = useState(() => document.createElement('div'))
  const [marker] = useState(() =>
    L.marker(pointOf(coordinate), {
      icon: L.divIcon({ html: element, className: '', iconSize: [0, 0] }),
      interactive: false,
      keyboard: false,
    }),
  )
  const [isOpen, setIsOpen] = useState(false)

  useLayoutEffect(() => {
    marker.addTo(map)
    return () => void marker.remove()
  }, [map, marker])
  useLayoutEffect(() => void marker.setLatLng(pointOf(coordinate)), [marker, coordinate])
  useLayoutEffect(() => void marker.setZIndexOffset(isOpen || isOnTop ? 1000 : 0), [marker, isOpen, isOnTop])

  const press = () => {
    if (map.dragging.moved()) return
    setIsOpen(!isOpen)
    onPress?.()
  }
  const place = { transform: `translate(${-100 * anchor.x}%, ${-100 * anchor.y}%)` }
  const size = { width: picture?.size, height: picture?.size }
  const drawing = picture ? <Image source={picture.source} style={size} /> : (children ?? <DefaultPin />)
  return createPortal(
    <View style={[styles.marker, place]}>
      {isOpen && callout && <View style={styles.callout}>{callout}</View>}
      {onPress || callout ? (
        <Pressable
          role="button"
          aria-label={label}
          {...{ delayPressIn: 0 }}
          onPress={press}
          style={({ pressed }) => ({ pointerEvents: 'auto', opacity: pressed ? 0.6 : 1 })}
        >
          {drawing}
        </Pressable>
      ) : (
        <View role="img" aria-label={label}>
          {drawing}
        </View>
      )}
    </View>,
    element,
  )
}

/** The map's red pin, for markers without a drawing of their own. */
const DefaultPin = () => (
  <svg width="27" height="43" viewBox="0 0 27 43" aria-hidden>
    <path
      d="M13.5 1C6.6 1 1 6.6 1 13.5 1 23 11 27 13.5 42 16 27 26 23 26 13.5 26 6.6 20.4 1 13.5 1Z"
      fill="#EA4335"
      stroke="#B31412"
    />
    <circle cx="13.5" cy="13.5" r="4.5" fill="#B31412" />
  </svg>
)

export function Line({ coordinates, color, width }: LineProps) {
  const map = useMap()
  useEffect(() => {
    const line = L.polyline(coordinates.map(pointOf), { color, weight: width, interactive: false }).addTo(map)
    return () => void line.remove()
  }, [map, coordinates, color, width])
  return null
}

const pointOf = ({ latitude, longitude }: Position) => L.latLng(latitude, longitude)

const boundsOf = ({ latitude, longitude, latitudeDelta, longitudeDelta }: Region) =>
  L.latLngBounds(
    [latitude - latitudeDelta / 2, longitude - longitudeDelta / 2],
    [latitude + latitudeDelta / 2, longitude + longitudeDelta / 2],
  )

function regionOf(map: L.Map, inset: L.Point): Region {
  const center = map.getCenter()
  const northWest = map.containerPointToLatLng(inset)
  const southEast = map.containerPointToLatLng(map.getSize().subtract(inset))
  return {
    latitude: center.lat,
    longitude: center.lng,
    latitudeDelta: northWest.lat - southEast.lat,
    longitudeDelta: southEast.lng - northWest.lng,
  }
}

const styles = StyleSheet.create({
  view: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  zoom: {
    position: 'absolute',
    right: 12,
    bottom: 16,
    borderRadius: 4,
    backgroundColor: '#FFF',
    boxShadow: '0 1px 4px #0004',
  },
  zoomButton: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  zoomSign: { fontSize: 24, color: '#666' },
  marker: { position: 'absolute', width: 'max-content' as never },
  callout: {
    position: 'absolute',
    bottom: '100%',
    left: '50%',
    transform: 'translateX(-50%)',
    width: 'max-content' as never,
    marginBottom: 8,
    padding: 12,
    borderRadius: 8,
    backgroundColor: '#FFF',
    boxShadow: '0 2px 8px #0004',
  },
})
