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

/** Loads the fonts of texts and icons. If one fails, the phone uses its own font. */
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

/** Roboto has no Arabic letters: Arabic and Urdu use the phone's own font, which needs a weight instead of a name. */
export function fontStyle(font: Font): TextStyle {
  const [fontFamily, fontWeight] = faces[font]
  return isRightToLeft() ? { fontWeight } : { fontFamily }
}

/**
 * Taken off the height of a line. iPhones can make the place for a text a hair lower than its lines, and then leave out
 * the last one (react-native issue 57920).
 */
export const lineTrim = 0.01

/** Goes around an Arabic text of one line: it is cut off at its box, and the dots below "ي" reach further down. */
export const arabicRoom: TextStyle = { paddingBottom: 4, marginBottom: -4 }

/** Phones swap left and right by themselves in right-to-left layouts. */
export const startAlign = (): TextStyle['textAlign'] => 'left'
export const endAlign = (): TextStyle['textAlign'] => 'right'

/**
 * An invisible character that sets the direction of a text on Android, which otherwise follows the first letter: an
 * Arabic sentence that begins with "Apple Pay" would run left to right. iPhones follow `writingDirection`.
 */
export const directionMark = (isFromRight: boolean): string =>
  phone.os === 'ios' ? '' : isFromRight ? '\u200f' : '\u200e'
