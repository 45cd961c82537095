/** Draws nothing: a real phone shows its own dialogs and messages. */
export const PhoneOverlay = (): React.ReactNode => null
