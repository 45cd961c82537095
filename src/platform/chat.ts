import { NativeModules } from 'react-native'
import { ZohoSalesIQ } from 'react-native-zohosalesiq-mobilisten'
import { isOnline } from '#/platform/network'
import type { ChatKeys, ChatSettings } from '#/platform/types'

export const chat = {
  /** False if the chat cannot start. */
  start({ appKey, accessKey }: ChatKeys): Promise<boolean> {
    // An Android app that was built without `ZOHO_REPOSITORY` lacks the native code, and the library would throw.
    const missing = !(appKey && accessKey) ? 'no key' : !NativeModules.RNZohoSalesIQ && 'no native code'
    if (!missing) return new Promise((resolve) => ZohoSalesIQ.initWithCallback(appKey, accessKey, resolve))
    console.info(`the support chat is off: ${missing}`)
    return Promise.resolve(false)
  },

  /** Closes the chat and removes the visitor's messages from the phone. False without a connection, which this needs. */
  async forget(keys: ChatKeys): Promise<boolean> {
    if (!(await chat.start(keys))) return false
    ZohoSalesIQ.dismissUI()
    // This fails for a visitor who has never written a message, which does no harm.
    await new Promise<void>((resolve) => ZohoSalesIQ.unregisterVisitor(() => resolve()))
    return isOnline()
  },

  open({ themeColor, language, visitor }: ChatSettings): void {
    ZohoSalesIQ.setLauncherVisibility(false)
    ZohoSalesIQ.syncThemeWithOsForAndroid(false)
    ZohoSalesIQ.setThemeColorforiOS(themeColor)
    ZohoSalesIQ.setVisitorName(visitor.name)
    ZohoSalesIQ.setVisitorContactNumber(visitor.number)
    ZohoSalesIQ.setLanguage(language as never)
    ZohoSalesIQ.showOperatorImageInChat(true)
    ZohoSalesIQ.showOperatorImageInLauncher(true)
    ZohoSalesIQ.enablePreChatForms()
    ZohoSalesIQ.openChat()
  },
}
