import { NativeModules } from 'react-native'
import { ZohoSalesIQ } from 'react-native-zohosalesiq-mobilisten'
import { isOnline } from '#/platform/network'
import type { ChatKeys, ChatSettings } from '#/platform/types'

export const chat = {
  /** False where the chat cannot start. */
  start({ appKey, accessKey }: ChatKeys): Promise<boolean> {
    // Android apps are built without the chat where no repository for its code is set. The library throws there.
    const missing = !(appKey && accessKey) ? 'no key' : !NativeModules.RNZohoSalesIQ && 'no native code'
    if (!missing) return new Promise((resolve) => ZohoSalesIQ.initWithCallback(appKey, accessKey, resolve))
    console.info(`the support chat is off: ${missing}`)
    return Promise.resolve(false)
  },

  /** Ends what is open, and leaves nothing of the visitor on the phone; false without a connection, which it takes. */
  async forget(keys: ChatKeys): Promise<boolean> {
    if (!(await chat.start(keys))) return false
    ZohoSalesIQ.dismissUI()
    // That it fails for a visitor who has never written does not matter.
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
