export type AlertKind = 'success' | 'error' | 'warn'
type ShowAlert = (kind: AlertKind, title: string, message?: string) => void

let dropDown: ShowAlert | undefined

/**
 * Raises the app's one alert from anywhere, screens and plain modules alike. It stays while screens change,
 * and a newer alert takes its place. The title is bold and may be empty.
 */
export const DropDownHolder = {
  setDropDown(view: ShowAlert | undefined) {
    dropDown = view
  },
  getDropDown: () => dropDown,
  alert: (...alert: Parameters<ShowAlert>) => dropDown?.(...alert),
}

/** The reason that a service gave. */
export const showError = (text: string) => DropDownHolder.alert('error', '', text)

export const showServerIssue = () => DropDownHolder.alert('error', 'Server Issue', 'Please try again after sometime')
