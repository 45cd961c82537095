/** The look of the app: what every screen draws with. */

export const colors = {
  /** The brand: actions, and what is chosen. */
  PRIMARY_GREEN: '#0D9D57',
  /** The ground of screens. */
  DEFAULT_BG_COLOR: '#F9F9F9',
  DEFAULT_FONT_COLOR: '#4E4E4E',
  /** Cards, sheets, and text on green. */
  WHITE_COLOR: '#ffffff',
  MUTED_COLOR: '#ADADAD',
  /** The border of a field that failed a check, and the words that say why. */
  ERROR: '#FE3E3E',

  HEADING: '#23302A',
  /** Icons and hints: too pale for what one has to read outdoors. */
  SECONDARY: '#8A938E',
  LINE: '#E8E8E8',
  /** Behind small icons and chips. */
  GREEN_TINT: '#E8F6EF',
  /** An answer that cannot be undone. */
  DANGER: '#C9302C',
  /** Rows and cards under the finger. */
  PRESSED: '#F1F5F3',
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

/** How a text names its font. */
export type Font = 'light' | 'regular' | 'medium' | 'bold' | 'source' | 'sourceBold'

/** From the screen's edge to what stands on it. Every other distance is a multiple of 4. */
export const edge = 16
/** The same for forms. */
export const formEdge = 31

export const radii = { card: 4, control: 9, sheet: 20 } as const

/** Of a field that keeps its name inside. */
export const fieldHeight = 52

/** The least that a finger hits. */
export const touchSize = 44

/** Whoever presses twice within this time means what he saw at the first press. */
export const doubleTapMs = 300

/** How far our texts follow the phone's text size: larger ones would be cut off in buttons, fields and cards. */
export const maxFontScale = 1.3

/** For what shows by itself that it has the focus, without the browser's frame. */
export const noOutline = { outlineStyle: 'solid', outlineWidth: 0 } as const

export const shadows = {
  card: '0 1px 6px #23302A1A',
  /** What floats over a map or a list. */
  raised: '0 4px 16px #23302A33',
} as const
