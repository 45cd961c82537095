import { useImperativeHandle, useRef } from 'react'
import { StyleSheet } from 'react-native'
import NativeMap, { Callout, Marker as NativeMarker, Polyline, PROVIDER_GOOGLE } from 'react-native-maps'
import { config } from '#/core/config'
import type { LineProps, MapViewProps, MarkerProps, Region } from '#/platform/types'

const noEdges = { top: 0, right: 0, bottom: 0, left: 0 }

export function MapView({ ref, region, type, padding, zoomButtons = false, onDrag, onRest, children }: MapViewProps) {
  const map = useRef<NativeMap>(null)
  const isDragged = useRef(false)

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
      mapPadding={{ ...noEdges, ...padding }}
      zoomControlEnabled={zoomButtons}
      rotateEnabled={false}
      pitchEnabled={false}
      toolbarEnabled={false}
      scrollDuringRotateOrZoomEnabled={false}
      onPanDrag={() => {
        if (!isDragged.current) onDrag?.()
        isDragged.current = true
      }}
      onRegionChangeComplete={(shown: Region) => {
        isDragged.current = false
        onRest?.(shown)
      }}
    >
      {children}
    </NativeMap>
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
}: MarkerProps) {
  return (
    <NativeMarker
      coordinate={coordinate}
      anchor={anchor}
      accessibilityLabel={label}
      onPress={onPress}
      zIndex={isOnTop ? 1 : undefined}
    >
      {children}
      {callout && <Callout>{callout}</Callout>}
    </NativeMarker>
  )
}

export const Line = ({ coordinates, color, width }: LineProps) => (
  <Polyline coordinates={coordinates} strokeColor={color} strokeWidth={width} />
)
