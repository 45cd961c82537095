import FontAwesome from '@expo/vector-icons/FontAwesome'
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import robotoLight from '@expo-google-fonts/roboto/300Light/Roboto_300Light.ttf'
import robotoRegular from '@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf'
import robotoMedium from '@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf'
import robotoBold from '@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf'
import sourceRegular from '@expo-google-fonts/source-sans-3/400Regular/SourceSans3_400Regular.ttf'
import sourceBold from '@expo-google-fonts/source-sans-3/700Bold/SourceSans3_700Bold.ttf'
import { loadAsync } from 'expo-font'
import type { TextStyle } from 'react-native'
import { isRightToLeft } from '#/platform/direction'
import { phone } from '#/platform/phone'
import { type Font, fonts } from '#/ui/theme'

/** Loads what text and icons are drawn with. A font that fails to load leaves the phone's own in its place. */
export const loadFonts = () =>
  loadAsync({
    [fonts.ROBOTO_LIGHT]: robotoLight,
    [fonts.DEFAULT_FONTFAMILY_REGULAR]: robotoRegular,
    [fonts.DEFAULT_FONTFAMILY_MEDIUM]: robotoMedium,
    [fonts.ROBOTO_BOLD]: robotoBold,
    [fonts.SOURCE_SANS_PRO_REGULAR]: sourceRegular,
    [fonts.SOURCE_SANS_PRO_BOLD]: sourceBold,
    ...MaterialIcons.font,
    ...FontAwesome.font,
  }).catch((error: unknown) => console.info('fonts:', error))

const faces = {
  light: [fonts.ROBOTO_LIGHT, '300'],
  regular: [fonts.DEFAULT_FONTFAMILY_REGULAR, '400'],
  medium: [fonts.DEFAULT_FONTFAMILY_MEDIUM, '500'],
  bold: [fonts.ROBOTO_BOLD, '700'],
  source: [fonts.SOURCE_SANS_PRO_REGULAR, '400'],
  sourceBold: [fonts.SOURCE_SANS_PRO_BOLD, '700'],
} as const satisfies Record<Font, [string, TextStyle['fontWeight']]>

/** Arabic letters come from the phone's own font, which turns bold only when it is asked by weight, not by family. */
export function fontStyle(font: Font): TextStyle {
  const [fontFamily, fontWeight] = faces[font]
  return isRightToLeft() ? { fontWeight } : { fontFamily }
}

/** Phones swap left and right themselves when the app runs from right to left. */
export const startAlign = (): TextStyle['textAlign'] => 'left'
export const endAlign = (): TextStyle['textAlign'] => 'right'

/**
 * An iPhone lets a text run as it is told. Android goes by the first letter alone: this mark stands in front of it, so
 * that an Arabic sentence that begins with "Apple Pay" keeps its order.
 */
export const directionMark = (isFromRight: boolean): string =>
  phone.os === 'ios' ? '' : isFromRight ? '\u200f' : '\u200e'
