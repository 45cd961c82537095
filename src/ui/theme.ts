import { phone } from '#/platform/phone'

/** Colours, fonts and measures that all screens share. */

export const colors = {
  /** The brand's colour, for actions and selected options. */
  PRIMARY_GREEN: '#0D9D57',
  /** Background of screens. */
  DEFAULT_BG_COLOR: '#F9F9F9',
  DEFAULT_FONT_COLOR: '#4E4E4E',
  /** Cards, sheets, and text on green. */
  WHITE_COLOR: '#ffffff',
  MUTED_COLOR: '#ADADAD',
  /** Border of an invalid field, and the text that says why. */
  ERROR: '#FE3E3E',

  HEADING: '#23302A',
  /** For icons and hints only: too pale for other texts, which must be readable in the sun. */
  SECONDARY: '#8A938E',
  LINE: '#E8E8E8',
  /** Behind small icons and chips. */
  GREEN_TINT: '#E8F6EF',
  /** For actions that cannot be undone. */
  DANGER: '#C9302C',
  /** Background of rows and cards while they are pressed. */
  PRESSED: '#F1F5F3',
  /** Darkens the screen behind a sheet. */
  SCRIM: '#14201A80',
} as const

export const fonts = {
  DEFAULT_FONTFAMILY_REGULAR: 'Roboto-Regular',
  DEFAULT_FONTFAMILY_MEDIUM: 'Roboto-Medium',
  ROBOTO_BOLD: 'Roboto-Bold',
  ROBOTO_LIGHT: 'Roboto-Light',
  SOURCE_SANS_PRO_REGULAR: 'SourceSansPro-Regular',
  SOURCE_SANS_PRO_BOLD: 'SourceSansPro-Bold',
} as const

/** Short names for the `font` of a `Text`. */
export type Font = 'light' | 'regular' | 'medium' | 'bold' | 'source' | 'sourceBold'

/** Margin between the edge of the screen and its content. All other distances are multiples of 4. */
export const edge = 16
/** The wider margin of forms. */
export const formEdge = 31

export const radii = { card: 4, control: 9, sheet: 20 } as const

/** Height of a field that shows its label inside. */
export const fieldHeight = 52

/** Minimum size of anything that can be pressed, as each phone's maker asks for it. */
export const touchSize = phone.os === 'android' ? 48 : 44

/** A second press within this time belongs to a double tap, and must not hit what has just opened or moved there. */
export const doubleTapMs = 300

/** What has opened by itself takes no presses for this long: they were meant for what was there before. */
export const stillMs = 500

/** Maximum factor for the phone's text size setting. Larger texts would be cut off in buttons, fields and cards. */
export const maxFontScale = 1.3

/** Removes the browser's focus frame, for elements that need none or show their focus themselves. */
export const noOutline = { outlineStyle: 'solid', outlineWidth: 0 } as const

/** The invisible upper edge of a panel, where screen readers start. They skip an element that is much lower. */
export const panelStart = { position: 'absolute', top: 0, start: 0, end: 0, height: 24 } as const

/** A circle with an icon or a text in its middle. */
export const disc = (size: number) =>
  ({ width: size, height: size, borderRadius: size / 2, alignItems: 'center', justifyContent: 'center' }) as const

export const shadows = {
  card: '0 1px 6px #23302A1A',
  /** For elements that float over a map or a list. */
  raised: '0 4px 16px #23302A33',
} as const
