import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import NativeMap, { Callout, Marker as NativeMarker, Polyline, PROVIDER_GOOGLE } from 'react-native-maps'
import { config } from '#/core/config'
import { useOnFocus } from '#/core/navigation'
import { phone } from '#/platform/phone'
import type { LineProps, MapViewProps, MarkerProps, Region } from '#/platform/types'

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

  useImperativeHandle(ref, () => ({
    moveTo: (center) => map.current?.animateCamera({ center }, { duration: 500 }),
    fit: (places, margins) => map.current?.fitToCoordinates(places, { edgePadding: { ...noEdges, ...margins } }),
  }))

  return (
    <NativeMap
      ref={map}
      provider={config.GM_KEY ? PROVIDER_GOOGLE : undefined}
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
        onRest?.({ ...shown, latitude: middleOf(shown) })
      }}
    >
      {children}
    </NativeMap>
  )
}

/** Phones report the mean of the upper and lower latitude. On a map that shows much, this is kilometres from its middle. */
function middleOf({ latitude, latitudeDelta }: Region) {
  const height = (degrees: number) => Math.asinh(Math.tan((degrees * Math.PI) / 180))
  const middle = (height(latitude + latitudeDelta / 2) + height(latitude - latitudeDelta / 2)) / 2
  return (Math.atan(Math.sinh(middle)) * 180) / Math.PI
}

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
