import { config } from '#/core/config'
import { onSessionEnd, person, signedInUser } from '#/core/session'
import { language } from '#/core/translations'
import { chat } from '#/platform/chat'
import { phone } from '#/platform/phone'
import { storage } from '#/platform/storage'
import { colors } from '#/ui/theme'

const keys =
  phone.os === 'ios'
    ? { appKey: config.ZOHO_APP_KEY_IOS, accessKey: config.ZOHO_ACCESS_KEY_IOS }
    : { appKey: config.ZOHO_APP_KEY_ANDROID, accessKey: config.ZOHO_ACCESS_KEY_ANDROID }

/**
 * The storage key that tells whose chat is on the phone. It is stored because a session can end while the app is
 * closed. A guest who signs in keeps the chat.
 */
const chatOwner = 'chatOwner'
const guest = 'guest'

// The next customer must not see this chat.
onSessionEnd(() => void storage.set(chatOwner, 'left').then(clearChat))

async function clearChat() {
  const isCleared = await chat.forget(keys)
  if (isCleared) await storage.remove([chatOwner])
  return isCleared
}

/** Opens the support chat. Each press starts the chat again, so that it gets the current language and customer. */
export async function startChatToZOHOSalesSupport() {
  const visitor = signedInUser() ?? guest
  const owner = (await storage.get(chatOwner)) ?? guest
  if (owner !== guest && owner !== visitor && !(await clearChat())) return
  if (!(await chat.start(keys))) return
  await storage.set(chatOwner, visitor)
  const number = await storage.get('mobileNumber')
  chat.open({
    themeColor: colors.PRIMARY_GREEN,
    language: language() === 'ara' ? 'ar' : language(),
    visitor: { name: person.name ?? '', number: number ?? '' },
  })
}
