import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useGoBack } from '#/core/navigation'
import { BackDisc } from '#/ui/BackDisc'
import { useHeader } from '#/ui/headerInFront'
import { MapType } from '#/ui/map/MapType'
import { colors } from '#/ui/theme'

/** Distance from the top of the screen to the lower edge of the buttons over the map. */
export const useMapHeaderFoot = () => useSafeAreaInsets().top + 70

type MapPageProps = {
  /** Shows the button for the map type. */
  hasTypes?: boolean
  children: ReactNode
}

/** A screen that is filled by a map, with buttons over it to go back and to change the map type. */
export function MapPage({ hasTypes = true, children }: MapPageProps) {
  const goBack = useGoBack()
  const { top } = useSafeAreaInsets()
  const onTitleLayout = useHeader(useMapHeaderFoot())
  return (
    <View style={{ flex: 1, backgroundColor: colors.DEFAULT_BG_COLOR }}>
      {children}
      <View pointerEvents="box-none" style={[styles.header, { top: top + 20 }]}>
        <BackDisc onPress={goBack} />
        <View pointerEvents="none" style={{ flex: 1 }} onLayout={onTitleLayout} />
        {hasTypes && <MapType containerStyles={{ marginTop: 0 }} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { position: 'absolute', start: 0, end: 0, flexDirection: 'row', gap: 4, paddingHorizontal: 20 },
})
