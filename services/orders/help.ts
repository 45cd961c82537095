import type { HelpOption, SubHelpOption } from '#/core/records'
import type { helpApi } from '#/orders/api'
import { table } from '../books'
import type { Handlers } from '../handlers'
import { ownOrder } from './handlers'

/** The topics of help with a driver, and the requests that customers have sent. */

const reasons: SubHelpOption[] = [
  {
    id: 'HLP11',
    eng: 'The driver does not come',
    ar: 'السائق لم يحضر',
    urdu: 'ڈرائیور نہیں آیا',
  },
  {
    id: 'HLP12',
    eng: 'The truck is not the one that I ordered',
    ar: 'الشاحنة ليست التي طلبتها',
    urdu: 'ٹرک وہ نہیں ہے جو میں نے منگوایا تھا',
  },
  {
    id: 'HLP13',
    eng: 'I no longer need this truck',
    ar: 'لم أعد بحاجة إلى هذه الشاحنة',
    urdu: 'مجھے اب اس ٹرک کی ضرورت نہیں',
  },
]

const options: HelpOption[] = [
  {
    id: 'HLP1',
    eng: 'Cancel this driver',
    ar: 'إلغاء هذا السائق',
    urdu: 'اس ڈرائیور کی بکنگ منسوخ کریں',
    subOptions: true,
    subjectid: 'SBJ1',
  },
  {
    id: 'HLP2',
    eng: 'The driver asks for more money',
    ar: 'السائق يطلب مبلغاً إضافياً',
    urdu: 'ڈرائیور زیادہ رقم مانگ رہا ہے',
    subOptions: false,
    subjectid: 'SBJ2',
  },
  {
    id: 'HLP3',
    eng: 'Something was damaged',
    ar: 'تعرضت الحمولة للتلف',
    urdu: 'سامان کو نقصان پہنچا ہے',
    subOptions: false,
    subjectid: 'SBJ3',
  },
]

type Concern = { orderID: string; subjectID: string; description: string; image?: string }
export const concerns = table((): Concern[] => [])

export const helpHandlers: Handlers<typeof helpApi> = {
  helpOptions: ({ subRoleType }) => (subRoleType === 'driver' ? options : []),
  subHelpOptions: ({ mainOptionID }) => (mainOptionID === 'HLP1' ? reasons : []),
  userHelpConcern({ userID, orderID, subjectID, description, image }, books) {
    ownOrder(books, { userID, orderID })
    concerns(books).push({ orderID, subjectID, description, image: image?.url })
  },
}
