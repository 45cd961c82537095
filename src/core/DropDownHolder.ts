import { t } from '#/core/translations'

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

/** The reason that a service gave; one without a text still says something. */
export const showError = (text: string | undefined) =>
  DropDownHolder.alert('error', '', text || t('something_went_wrong_Please_try_again_later'))

/** The same in bold, for a payment or a page that was refused. */
export const showRefusal = (text: string | undefined) =>
  DropDownHolder.alert('error', text || t('something_went_wrong_Please_try_again_later'))

/** No answer came. Where the customer needs to know what that means for him, `more` says it. */
export const showServerIssue = (more = '') =>
  DropDownHolder.alert('error', 'Server Issue', `Please try again after sometime\n${more}`.trim())
