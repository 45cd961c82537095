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

/** Stored from a sign-out until the chat is cleared, which needs a connection: the next customer must not see it. */
const formerChat = 'formerChat'
onSessionEnd(() => void storage.set(formerChat, 'yes').then(clearChat))

async function clearChat() {
  const isCleared = await chat.forget(keys)
  if (isCleared) await storage.remove([formerChat])
  return isCleared
}

/** Opens the support chat. Each press starts the chat again, so that it gets the current language and customer. */
export async function startChatToZOHOSalesSupport() {
  if ((await storage.get(formerChat)) && !(await clearChat())) return
  if (!(await chat.start(keys))) return
  const number = await storage.get('mobileNumber')
  chat.open({
    themeColor: colors.PRIMARY_GREEN,
    language: language() === 'ara' ? 'ar' : language(),
    visitor: { name: person.name ?? '', number: number ?? '' },
  })
}
