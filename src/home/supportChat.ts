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

/** Whose chat the phone holds, in its storage: a session may end while the app is closed. What a guest writes goes on. */
const chatOwner = 'chatOwner'
const guest = 'guest'

// It is not for the next one.
onSessionEnd(() => void storage.set(chatOwner, 'left').then(clearChat))

async function clearChat() {
  const isCleared = await chat.forget(keys)
  if (isCleared) await storage.remove([chatOwner])
  return isCleared
}

/** Opens the support chat; every press starts it anew, so that a new language or customer takes effect. */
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
