import { type Language, language } from '#/core/translations'
import { askBySystem } from '#/platform/browser/visits'
import { dialog } from '#/platform/dialog'
import { storage } from '#/platform/storage'

/** The permissions of the simulated phone. It asks once for each; its settings page can change them later. */

export type Permission = 'location' | 'notifications' | 'contacts' | 'camera' | 'tracking'

type Words = Record<Permission | 'yes' | 'no', string>

const words: Record<Language, Words> = {
  en: {
    location: 'Allow Tovrak to access this phone’s location?',
    notifications: 'Allow Tovrak to send you notifications?',
    contacts: 'Allow Tovrak to access your contacts?',
    camera: 'Allow Tovrak to take pictures?',
    tracking: 'Allow Tovrak to track your activity across other companies’ apps?',
    yes: 'Allow',
    no: 'Don’t allow',
  },
  ara: {
    location: 'هل تسمح لتوفراك بالوصول إلى موقع جوالك؟',
    notifications: 'هل تسمح لتوفراك بإرسال الإشعارات إليك؟',
    contacts: 'هل تسمح لتوفراك بالوصول إلى جهات الاتصال؟',
    camera: 'هل تسمح لتوفراك بالتقاط الصور؟',
    tracking: 'هل تسمح لتوفراك بتتبع نشاطك عبر تطبيقات الشركات الأخرى؟',
    yes: 'سماح',
    no: 'عدم السماح',
  },
  urd: {
    location: 'کیا توفراك کو آپ کے فون کی لوکیشن دیکھنے کی اجازت ہے؟',
    notifications: 'کیا توفراك کو اطلاعات بھیجنے کی اجازت ہے؟',
    contacts: 'کیا توفراك کو آپ کے رابطے دیکھنے کی اجازت ہے؟',
    camera: 'کیا توفراك کو تصویریں لینے کی اجازت ہے؟',
    tracking: 'کیا توفراك کو دوسری کمپنیوں کی ایپس میں آپ کی سرگرمی دیکھنے کی اجازت ہے؟',
    yes: 'اجازت دیں',
    no: 'اجازت نہ دیں',
  },
}

const key = (permission: Permission) => `permission.${permission}`

export const isAllowed = async (permission: Permission) => (await storage.get(key(permission))) === 'yes'
export const allow = (permission: Permission, isOn: boolean) => storage.set(key(permission), isOn ? 'yes' : 'no')

const asking: Partial<Record<Permission, Promise<boolean>>> = {}
/** Requests wait for each other, so that only one dialog is open. */
let lastQuestion: Promise<unknown> = Promise.resolve()

export async function ask(permission: Permission): Promise<boolean> {
  const answer = await storage.get(key(permission))
  if (answer) return answer === 'yes'
  asking[permission] ??= lastQuestion
    .then(() => askBySystem(question(permission)))
    .then(async (isYes) => {
      await allow(permission, isYes)
      delete asking[permission]
      return isYes
    })
  lastQuestion = asking[permission]
  return asking[permission]
}

const question = (permission: Permission) =>
  new Promise<boolean>((resolve) => {
    const say = words[language()]
    dialog(say[permission], '', [
      { text: say.no, onPress: () => resolve(false) },
      { text: say.yes, onPress: () => resolve(true) },
    ])
  })
