import { config } from '#/core/config'
import { onSessionEnd, person } from '#/core/session'
import { language } from '#/core/translations'
import { chat } from '#/platform/chat'
import { phone } from '#/platform/phone'
import { storage } from '#/platform/storage'
import { colors } from '#/ui/theme'

const keys =
  phone.os === 'ios'
    ? { appKey: config.ZOHO_APP_KEY_IOS, accessKey: config.ZOHO_ACCESS_KEY_IOS }
    : { appKey: config.ZOHO_APP_KEY_ANDROID, accessKey: config.ZOHO_ACCESS_KEY_ANDROID }

/** Stands in the phone's storage until nothing is left of what a former customer has written. */
const leftBehind = 'isChatLeftBehind'

// It is not for the next one.
onSessionEnd(() => void storage.set(leftBehind, 'true').then(clearChat))

async function clearChat() {
  const isCleared = await chat.forget(keys)
  if (isCleared) await storage.remove([leftBehind])
  return isCleared
}

/** Opens the support chat; every press starts it anew, so that a new language or customer takes effect. */
export async function startChatToZOHOSalesSupport() {
  if ((await storage.get(leftBehind)) && !(await clearChat())) return
  if (!(await chat.start(keys))) return
  const number = await storage.get('mobileNumber')
  chat.open({
    themeColor: colors.PRIMARY_GREEN,
    language: language() === 'ara' ? 'ar' : language(),
    visitor: { name: person.name ?? '', number: number ?? '' },
  })
}
