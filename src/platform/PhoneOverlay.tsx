/** A phone draws its own dialogs and messages. */
export const PhoneOverlay = (): React.ReactNode => null
