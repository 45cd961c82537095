import { t } from '#/core/translations'

export type AlertKind = 'success' | 'error' | 'warn'
type ShowAlert = (kind: AlertKind, title: string, message?: string) => void

let dropDown: ShowAlert | undefined
let hideDropDown: (() => void) | undefined

/**
 * Shows a message over the app, from screens and plain modules alike. It stays when the screen changes, and the next
 * message replaces it. The title is bold and may be empty.
 */
export const DropDownHolder = {
  setDropDown(view: ShowAlert | undefined, hide?: () => void) {
    dropDown = view
    hideDropDown = hide
  },
  /** Nobody calls this yet: messages are shown by `alert`. */
  getDropDown: () => dropDown,
  alert: (...alert: Parameters<ShowAlert>) => dropDown?.(...alert),
  /** Called when a panel opens below the message, which would cover its controls. */
  hide: () => hideDropDown?.(),
}

/** A service's error text, or a general one if that is empty. */
export const reasonOf = (error: string | undefined) => error || t('something_went_wrong_Please_try_again_later')

/** Shows why a service has refused. */
export const showError = (error: string | undefined) => DropDownHolder.alert('error', '', reasonOf(error))

/** Like `showError`, but in bold: for a payment or a page that was refused. */
export const showRefusal = (error: string | undefined) => DropDownHolder.alert('error', reasonOf(error))

/** Tells the customer that no answer came. */
export const showServerIssue = (text = 'Please try again after sometime') =>
  DropDownHolder.alert('error', 'Server Issue', text)
