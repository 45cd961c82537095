/** Only needed on phones: browsers speak an element that has an `accessibilityLiveRegion`. */
export const announce = (_text: string, _kind?: 'message' | 'value') => {}
