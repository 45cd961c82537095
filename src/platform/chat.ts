import { ZohoSalesIQ } from 'react-native-zohosalesiq-mobilisten'
import type { ChatKeys, ChatSettings } from '#/platform/types'

export const chat = {
  /** False where the chat cannot start. */
  start({ appKey, accessKey }: ChatKeys): Promise<boolean> {
    if (appKey && accessKey) {
      return new Promise((resolve) => ZohoSalesIQ.initWithCallback(appKey, accessKey, resolve))
    }
    console.info('the support chat is off: no key')
    return Promise.resolve(false)
  },

  /** Ends what is open, and leaves nothing of the visitor on the phone. */
  async forget(keys: ChatKeys): Promise<void> {
    if (!(await chat.start(keys))) return
    ZohoSalesIQ.dismissUI()
    ZohoSalesIQ.unregisterVisitor()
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
