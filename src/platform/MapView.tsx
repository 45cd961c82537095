import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import NativeMap, { Callout, Marker as NativeMarker, Polyline, PROVIDER_GOOGLE } from 'react-native-maps'
import { config } from '#/core/config'
import { useOnAppReturn, useOnFocus } from '#/core/navigation'
import { phone } from '#/platform/phone'
import type { LineProps, MapViewProps, MarkerProps, Region } from '#/platform/types'

/** Whether the map is Google's. Builds for iPhones without a key have Apple's. */
const isGoogles = phone.os === 'android' || Boolean(config.GM_KEY)

const noEdges = { top: 0, right: 0, bottom: 0, left: 0 }

export function MapView({
  ref,
  region,
  type,
  padding,
  zoomButtons = false,
  onReady,
  onDrag,
  onRest,
  children,
}: MapViewProps) {
  const map = useRef<NativeMap>(null)
  /** Whether the customer has moved a finger over the map since it came to rest, and whether the map has followed. */
  const finger = useRef({ hasMoved: false, movesMap: false })
  // If another screen has covered the map while it moved, it may never have come to rest.
  useOnFocus(() => {
    finger.current = { hasMoved: false, movesMap: false }
  })
  // Android may not report where a map rests that still glided when the customer left the app. A new move to where it is
  // now makes it report.
  useOnAppReturn(() => {
    if (phone.os === 'android' && finger.current.movesMap) map.current?.animateCamera({})
  })

  useImperativeHandle(ref, () => ({
    moveTo: (center, { animated } = {}) =>
      animated === false ? map.current?.setCamera({ center }) : map.current?.animateCamera({ center }),
    fit: (places, margins, { animated } = {}) =>
      map.current?.fitToCoordinates(places, { edgePadding: { ...noEdges, ...margins }, animated }),
  }))

  return (
    <NativeMap
      ref={map}
      provider={isGoogles ? PROVIDER_GOOGLE : undefined}
      style={StyleSheet.absoluteFill}
      initialRegion={region}
      mapType={type}
      userInterfaceStyle="light"
      mapPadding={{ ...noEdges, ...padding }}
      zoomControlEnabled={zoomButtons}
      rotateEnabled={false}
      pitchEnabled={false}
      toolbarEnabled={false}
      scrollDuringRotateOrZoomEnabled={false}
      // A press on a marker would move the map under the pin of a form. An iPhone needs `tappable` below for this.
      moveOnMarkerPress={false}
      onMapReady={onReady}
      onPanDrag={() => {
        finger.current.hasMoved = true
      }}
      // Only a map that moves comes to rest again: at the last zoom level, for example, it does not follow two fingers.
      // After a double tap it moves without a finger.
      onRegionChange={(_: Region, { isGesture }: { isGesture?: boolean }) => {
        const { hasMoved, movesMap } = finger.current
        if (movesMap || !(hasMoved || isGesture)) return
        finger.current.movesMap = true
        onDrag?.()
      }}
      onRegionChangeComplete={(shown: Region) => {
        finger.current = { hasMoved: false, movesMap: false }
        onRest?.(isGoogles ? { ...shown, latitude: middleOf(shown) } : shown)
      }}
    >
      {children}
    </NativeMap>
  )
}

const degree = Math.PI / 180

/**
 * The latitude in the middle of Google's map. The map itself reports the mean of its upper and lower latitude. It draws a
 * degree higher the farther it is from the equator, so that on the map of a whole country the mean lies kilometres away.
 */
const middleOf = ({ latitude, latitudeDelta }: Region) =>
  Math.asin(Math.sin(latitude * degree) / Math.cos((latitudeDelta / 2) * degree)) / degree

export function Marker({
  coordinate,
  anchor = { x: 0.5, y: 1 },
  label = '',
  onPress,
  isOnTop,
  callout,
  children,
  picture,
}: MarkerProps) {
  /** The label for which the marker has been drawn. Google's map on iPhones draws it in every frame until told to stop. */
  const [drawn, setDrawn] = useState<string>()
  useEffect(() => {
    const timer = setTimeout(() => setDrawn(label), 1000)
    return () => clearTimeout(timer)
  }, [label])

  return (
    <NativeMarker
      coordinate={coordinate}
      anchor={anchor}
      accessibilityLabel={label}
      onPress={onPress}
      tappable={Boolean(onPress || callout)}
      zIndex={isOnTop ? 1 : undefined}
      tracksViewChanges={phone.os === 'android' || drawn !== label}
    >
      {/* Android cannot draw the pictures of `ui/Picture` in a marker, and ends the app. It can draw these. */}
      {picture && <Image source={picture.source} style={{ width: picture.size, height: picture.size }} />}
      {children && (
        // Android draws a marker in the size of its first child, and again only when it gets another one.
        <View key={label} collapsable={false}>
          {children}
        </View>
      )}
      {callout && <Callout>{callout}</Callout>}
    </NativeMarker>
  )
}

export const Line = ({ coordinates, color, width }: LineProps) => (
  <Polyline coordinates={coordinates} strokeColor={color} strokeWidth={width} />
)
