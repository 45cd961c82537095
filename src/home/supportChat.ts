import { config } from '#/core/config'
import { onSessionEnd, person } from '#/core/session'
import { chat } from '#/platform/chat'
import { phone } from '#/platform/phone'
import { storage } from '#/platform/storage'
import { colors } from '#/ui/theme'

const keys =
  phone.os === 'ios'
    ? { appKey: config.ZOHO_APP_KEY_IOS, accessKey: config.ZOHO_ACCESS_KEY_IOS }
    : { appKey: config.ZOHO_APP_KEY_ANDROID, accessKey: config.ZOHO_ACCESS_KEY_ANDROID }

// What a customer has written is not for the next one.
onSessionEnd(() => void chat.forget(keys))

/** Opens the support chat; every press starts it anew, so that a new language or customer takes effect. */
export async function startChatToZOHOSalesSupport() {
  try {
    if (!(await chat.start(keys))) return
    const language = await storage.get('localize')
    const mobileNumber = await storage.get('mobileNumber').catch(() => undefined)
    chat.open({
      themeColor: colors.PRIMARY_GREEN,
      language: language === 'ara' ? 'ar' : (language ?? 'en'),
      visitor: mobileNumber === undefined ? undefined : { name: person.name ?? '', number: mobileNumber ?? '' },
    })
  } catch (error) {
    console.info('no support chat:', error instanceof Error ? error.message : error)
  }
}
