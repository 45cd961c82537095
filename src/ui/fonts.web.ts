import FontAwesome from '@expo/vector-icons/FontAwesome'
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import arabicRegular from '@expo-google-fonts/noto-sans-arabic/400Regular/NotoSansArabic_400Regular.ttf'
import arabicMedium from '@expo-google-fonts/noto-sans-arabic/500Medium/NotoSansArabic_500Medium.ttf'
import arabicBold from '@expo-google-fonts/noto-sans-arabic/700Bold/NotoSansArabic_700Bold.ttf'
import robotoLight from '@expo-google-fonts/roboto/300Light/Roboto_300Light.ttf'
import robotoRegular from '@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf'
import robotoMedium from '@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf'
import robotoBold from '@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf'
import sourceRegular from '@expo-google-fonts/source-sans-3/400Regular/SourceSans3_400Regular.ttf'
import sourceBold from '@expo-google-fonts/source-sans-3/700Bold/SourceSans3_700Bold.ttf'
import { Asset } from 'expo-asset'
import { loadAsync } from 'expo-font'
import type { TextStyle } from 'react-native'
import { isRightToLeft } from '#/platform/direction'
import { type Font, fonts } from '#/ui/theme'

const faces: Record<Font, { family: string; latin: number; arabic: number }> = {
  light: { family: fonts.ROBOTO_LIGHT, latin: robotoLight, arabic: arabicRegular },
  regular: { family: fonts.DEFAULT_FONTFAMILY_REGULAR, latin: robotoRegular, arabic: arabicRegular },
  medium: { family: fonts.DEFAULT_FONTFAMILY_MEDIUM, latin: robotoMedium, arabic: arabicMedium },
  bold: { family: fonts.ROBOTO_BOLD, latin: robotoBold, arabic: arabicBold },
  source: { family: fonts.SOURCE_SANS_PRO_REGULAR, latin: sourceRegular, arabic: arabicRegular },
  sourceBold: { family: fonts.SOURCE_SANS_PRO_BOLD, latin: sourceBold, arabic: arabicBold },
}

const face = (family: string, file: number, more = '') =>
  `@font-face{font-family:"${family}";src:url("${Asset.fromModule(file).uri}");font-display:block;${more}}`

/** Uses the font for Arabic letters only, with the line height of the Latin ones. */
const arabicOnly =
  'ascent-override:93%;descent-override:24%;line-gap-override:0%;' +
  'unicode-range:U+0600-06FF,U+0750-077F,U+0870-08FF,U+200C-200F,U+FB50-FDFF,U+FE70-FEFF'

/**
 * Roboto has no Arabic letters, so each family is declared twice, the second time with a font for these letters.
 * The fonts of the first screens are loaded before anything is drawn, the others when a text needs them.
 */
export async function loadFonts() {
  const style = document.createElement('style')
  style.textContent = Object.values(faces)
    .map(({ family, latin, arabic }) => face(family, latin) + face(family, arabic, arabicOnly))
    // Browsers clip text at the line height of a field, which would cut off the dots below Arabic letters.
    .concat('input{line-height:30px!important}::placeholder{overflow:visible}')
    .join('\n')
  document.head.append(style)
  const sample = isRightToLeft() ? 'aا' : 'a'
  await Promise.all([
    ...(['regular', 'medium', 'bold'] as const).map((font) =>
      document.fonts.load(`16px "${faces[font].family}"`, sample),
    ),
    loadAsync({ ...MaterialIcons.font, ...FontAwesome.font }),
  ]).catch((error: unknown) => console.info('fonts:', error))
}

export const fontStyle = (font: Font): TextStyle => ({ fontFamily: faces[font].family })

export const lineTrim = 0

/** Browsers cut off the end of a last "ر" too, which reaches out of the box. */
export const arabicRoom = {
  paddingBottom: 4,
  marginBottom: -4,
  paddingHorizontal: 2,
  marginHorizontal: -2,
  maxWidth: 'calc(100% + 4px)',
} as unknown as TextStyle

export const startAlign = (): TextStyle['textAlign'] => (isRightToLeft() ? 'right' : 'left')
export const endAlign = (): TextStyle['textAlign'] => (isRightToLeft() ? 'left' : 'right')

export const directionMark = (_isFromRight: boolean): string => ''
