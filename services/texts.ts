import type { Language } from '#/core/translations'

/**
 * The services' texts for customers. Handlers write English, and `translate` turns it into the customer's language when
 * it is sent. Each "#" stands for a number, in the same order in every language.
 */
const texts = {
  '# is your Tovrak code. Do not share it with anyone.': {
    ara: 'رمز التحقق الخاص بك في توفراك هو #. لا تشاركه مع أحد.',
    urd: 'آپ کا توفراك تصدیقی کوڈ # ہے۔ یہ کسی کو نہ بتائیں۔',
  },
  '# is your STC Pay code for a payment of SAR # to Tovrak.': {
    ara: '# هو رمز STC Pay لدفع مبلغ # ريال إلى توفراك.',
    urd: '# آپ کا STC Pay کوڈ ہے، توفراك کو # ریال کی ادائیگی کے لیے۔',
  },
  '# confirms your card payment of SAR # to Tovrak.': {
    ara: '# هو رمز تأكيد الدفع ببطاقتك بمبلغ # ريال إلى توفراك.',
    urd: '# توفراك کو کارڈ سے # ریال کی ادائیگی کا تصدیقی کوڈ ہے۔',
  },
  'A driver accepted your order #.': {
    ara: 'وافق أحد السائقين على طلبك رقم #.',
    urd: 'ایک ڈرائیور نے آپ کا آرڈر نمبر # قبول کر لیا ہے۔',
  },
  'Has your order been delivered well? Please tell us here:': {
    ara: 'هل وصل طلبك على خير؟ أخبرنا هنا:',
    urd: 'کیا آپ کا آرڈر ٹھیک پہنچ گیا؟ ہمیں یہاں بتائیں:',
  },
  'Your order # still lacks drivers.': {
    ara: 'ما زال طلبك رقم # بانتظار سائقين.',
    urd: 'آپ کے آرڈر نمبر # کے لیے ابھی ڈرائیور نہیں ملے۔',
  },
  'You have cancelled your order #.': { ara: 'ألغيت طلبك رقم #.', urd: 'آپ نے اپنا آرڈر نمبر # منسوخ کر دیا ہے۔' },
  'You pay for your order # when it arrives.': {
    ara: 'تدفع قيمة طلبك رقم # عند وصوله.',
    urd: 'آپ کے آرڈر نمبر # کی ادائیگی ڈیلیوری پر ہو گی۔',
  },
  'Trucks are loaded on Fridays from #:# PM.': {
    ara: 'يبدأ التحميل يوم الجمعة من الساعة #:# ظهراً.',
    urd: 'جمعہ کو لوڈنگ دوپہر #:# بجے سے شروع ہوتی ہے۔',
  },
  'Your order # has arrived.': {
    ara: 'وصل طلبك رقم #.',
    urd: 'آپ کا آرڈر نمبر # پہنچ گیا ہے۔',
  },

  'The service has failed.': { ara: 'حدث خلل في الخدمة.', urd: 'سروس میں خرابی پیش آ گئی ہے۔' },
  '# t': { ara: '# طن', urd: '# ٹن' },
  '# × # m': { ara: '# × # م', urd: '# × # میٹر' },

  'Wrong code': { ara: 'الرمز غير صحيح', urd: 'کوڈ غلط ہے' },
  'Please enter a valid mobile number': {
    ara: 'يرجى إدخال رقم جوال صحيح',
    urd: 'براہِ کرم درست موبائل نمبر درج کریں',
  },
  'Please enter a valid e-mail': {
    ara: 'يرجى إدخال بريد إلكتروني صحيح',
    urd: 'براہِ کرم درست ای میل درج کریں',
  },
  'This e-mail already belongs to another account': {
    ara: 'هذا البريد الإلكتروني مسجل في حساب آخر',
    urd: 'یہ ای میل پہلے سے کسی اور اکاؤنٹ میں درج ہے',
  },
  'This number already belongs to another account': {
    ara: 'هذا الرقم مسجل في حساب آخر',
    urd: 'یہ نمبر پہلے سے کسی اور اکاؤنٹ میں درج ہے',
  },
  'This referral code is not known': { ara: 'رمز موظف توفراك غير صحيح', urd: 'یہ ریفرل کوڈ درست نہیں ہے' },
  'No new number was asked for': {
    ara: 'لم يُطلب تغيير رقم الجوال',
    urd: 'موبائل نمبر تبدیل کرنے کی کوئی درخواست نہیں ہے',
  },
  Saved: { ara: 'تم الحفظ', urd: 'محفوظ ہو گیا' },
  'The privacy policy stands on the web site.': {
    ara: 'سياسة الخصوصية منشورة على الموقع الإلكتروني.',
    urd: 'پرائیویسی پالیسی ویب سائٹ پر موجود ہے۔',
  },
  'Only the owner can change the company': {
    ara: 'تعديل بيانات الشركة متاح لمالك الحساب فقط',
    urd: 'کمپنی کی تفصیلات صرف اکاؤنٹ کا مالک بدل سکتا ہے',
  },
  'Please enter the company name': { ara: 'يرجى إدخال اسم الشركة', urd: 'براہِ کرم کمپنی کا نام درج کریں' },
  'Your account has been blocked. Please contact the support team.': {
    ara: 'تم حظر حسابك. يرجى التواصل مع فريق الدعم.',
    urd: 'آپ کا اکاؤنٹ بلاک کر دیا گیا ہے۔ براہِ کرم سپورٹ ٹیم سے رابطہ کریں۔',
  },
  'Three orders were not paid.': {
    ara: 'لم يتم سداد قيمة ثلاثة طلبات.',
    urd: 'تین آرڈرز کی ادائیگی نہیں ہوئی۔',
  },

  'This truck is not available.': { ara: 'هذه الشاحنة غير متوفرة.', urd: 'یہ ٹرک دستیاب نہیں ہے۔' },
  'This pickup time has passed. Please select another.': {
    ara: 'انقضى وقت التحميل هذا. يرجى اختيار وقت آخر.',
    urd: 'پک اپ کا یہ وقت گزر چکا ہے۔ براہِ کرم دوسرا وقت منتخب کریں۔',
  },
  'This location is no longer saved.': { ara: 'لم يعد هذا الموقع محفوظاً.', urd: 'یہ لوکیشن اب محفوظ نہیں ہے۔' },
  'Thank you. Your order has been paid.': {
    ara: 'شكراً لك. تم دفع قيمة طلبك.',
    urd: 'شکریہ۔ آپ کے آرڈر کی ادائیگی ہو گئی ہے۔',
  },
  'This order has been paid already.': {
    ara: 'سبق دفع قيمة هذا الطلب.',
    urd: 'اس آرڈر کی ادائیگی پہلے ہی ہو چکی ہے۔',
  },
  'The price of this order has changed.': { ara: 'تغيّر سعر هذا الطلب.', urd: 'اس آرڈر کی قیمت بدل گئی ہے۔' },
  'This order has already been placed. You find it among your orders.': {
    ara: 'سبق إرسال هذا الطلب. تجده ضمن طلباتك.',
    urd: 'یہ آرڈر پہلے ہی دیا جا چکا ہے۔ آپ اسے اپنے آرڈرز میں دیکھ سکتے ہیں۔',
  },
  'Your order has been placed successfully': {
    ara: 'تم إرسال طلبك بنجاح',
    urd: 'آپ کا آرڈر درج ہو گیا ہے',
  },

  'This order is not among yours.': { ara: 'هذا الطلب ليس ضمن طلباتك.', urd: 'یہ آرڈر آپ کے آرڈرز میں نہیں ہے۔' },
  'This order has been cancelled.': { ara: 'تم إلغاء هذا الطلب.', urd: 'یہ آرڈر منسوخ ہو چکا ہے۔' },
  'This order has been delivered.': { ara: 'تم توصيل هذا الطلب.', urd: 'یہ آرڈر پہنچ چکا ہے۔' },
  'This order has not been cancelled.': { ara: 'لم يتم إلغاء هذا الطلب.', urd: 'یہ آرڈر منسوخ نہیں ہوا۔' },
  'This driver no longer drives for your order.': {
    ara: 'لم يعد هذا السائق يعمل على طلبك.',
    urd: 'یہ ڈرائیور اب آپ کے آرڈر پر نہیں ہے۔',
  },
  'This driver has already picked up your goods.': {
    ara: 'استلم هذا السائق حمولتك بالفعل.',
    urd: 'یہ ڈرائیور آپ کا سامان پہلے ہی اٹھا چکا ہے۔',
  },
  'All trucks of this order have their drivers.': {
    ara: 'اكتمل عدد السائقين لهذا الطلب.',
    urd: 'اس آرڈر کے تمام ٹرکوں کو ڈرائیور مل چکے ہیں۔',
  },
  'The pickup time has been changed': { ara: 'تم تغيير وقت التحميل', urd: 'پک اپ کا وقت تبدیل کر دیا گیا ہے' },
  'This trip is not known.': { ara: 'هذه الرحلة غير معروفة.', urd: 'یہ ٹرپ معلوم نہیں ہے۔' },
  'The position of this driver is not known.': {
    ara: 'موقع هذا السائق غير معروف.',
    urd: 'اس ڈرائیور کی لوکیشن معلوم نہیں ہے۔',
  },
  'Thank you for confirming the delivery.': {
    ara: 'شكراً لتأكيدك استلام الشحنة.',
    urd: 'ڈیلیوری کی تصدیق کرنے کا شکریہ۔',
  },
  'Thank you. We will look into it and call you.': {
    ara: 'شكراً لك. سنراجع الأمر ونتصل بك.',
    urd: 'شکریہ۔ ہم اس کا جائزہ لے کر آپ کو کال کریں گے۔',
  },

  'This card is no longer saved.': { ara: 'لم تعد هذه البطاقة محفوظة.', urd: 'یہ کارڈ اب محفوظ نہیں ہے۔' },
  'Please enter proper CVV': { ara: 'يرجى إدخال رمز أمان (CVV) صحيح', urd: 'براہِ کرم درست CVV درج کریں' },
  'Your bank refused the payment.': { ara: 'رفض البنك عملية الدفع.', urd: 'آپ کے بینک نے ادائیگی مسترد کر دی۔' },
  'Your bank refused this card.': { ara: 'رفض البنك هذه البطاقة.', urd: 'آپ کے بینک نے یہ کارڈ مسترد کر دیا۔' },
  'Your bank asks you to confirm the payment.': {
    ara: 'يطلب منك البنك تأكيد عملية الدفع.',
    urd: 'آپ کا بینک آپ سے ادائیگی کی تصدیق چاہتا ہے۔',
  },
  'This payment has ended.': { ara: 'انتهت صلاحية عملية الدفع هذه.', urd: 'یہ ادائیگی اب جاری نہیں ہے۔' },
  'You cancelled the payment.': { ara: 'ألغيت عملية الدفع.', urd: 'آپ نے ادائیگی منسوخ کر دی۔' },
  'This number is not registered with STC Pay.': {
    ara: 'هذا الرقم غير مسجل في STC Pay.',
    urd: 'یہ نمبر STC Pay میں رجسٹرڈ نہیں ہے۔',
  },
  'Please enter an amount': { ara: 'يرجى إدخال المبلغ', urd: 'براہِ کرم رقم درج کریں' },
  'Amount added to your wallet': { ara: 'تمت إضافة المبلغ إلى محفظتك', urd: 'رقم آپ کے والٹ میں شامل کر دی گئی ہے' },
  'Nothing was earned in this month.': {
    ara: 'لا توجد أرباح في هذا الشهر.',
    urd: 'اس مہینے میں کوئی کمائی نہیں ہوئی۔',
  },
  'Credit amount paid successfully': {
    ara: 'تم سداد مبلغ الائتمان بنجاح',
    urd: 'کریڈٹ کی رقم کامیابی سے ادا ہو گئی',
  },
  'This credit has been paid already.': {
    ara: 'سبق سداد الائتمان المستخدم.',
    urd: 'یہ کریڈٹ پہلے ہی ادا ہو چکا ہے۔',
  },
  'Your credit is nearly used up.': {
    ara: 'أوشك حدك الائتماني على النفاد.',
    urd: 'آپ کا کریڈٹ تقریباً ختم ہو چکا ہے۔',
  },
  'Your credit does not cover this.': {
    ara: 'حدك الائتماني لا يكفي.',
    urd: 'آپ کی کریڈٹ حد اس کے لیے کافی نہیں ہے۔',
  },
  'Your wallet does not cover this.': {
    ara: 'رصيد محفظتك لا يكفي.',
    urd: 'آپ کے والٹ کا بیلنس اس کے لیے کافی نہیں ہے۔',
  },

  'We do not serve this city yet.': { ara: 'لا نخدم هذه المدينة بعد.', urd: 'ہم ابھی اس شہر میں سروس نہیں دیتے۔' },
  'Please enter the name of the city.': { ara: 'يرجى إدخال اسم المدينة.', urd: 'براہِ کرم شہر کا نام درج کریں۔' },
  'Thank you. We tell you when we serve this city.': {
    ara: 'شكراً لك. سنخبرك عندما نخدم هذه المدينة.',
    urd: 'شکریہ۔ جب ہم اس شہر میں سروس شروع کریں گے تو آپ کو بتائیں گے۔',
  },
  'Please enter how many trips you need.': {
    ara: 'يرجى إدخال عدد الرحلات التي تحتاجها.',
    urd: 'براہِ کرم درج کریں کہ آپ کو کتنے ٹرپس چاہئیں۔',
  },
  'Your trip is booked. Its order number is #': {
    ara: 'تم حجز رحلتك. رقم الطلب: #',
    urd: 'آپ کا ٹرپ بک ہو گیا ہے۔ اس کا آرڈر نمبر #',
  },
  'Your package does not cover this day.': {
    ara: 'لا تشمل باقتك هذا اليوم.',
    urd: 'آپ کے پیکج میں یہ دن شامل نہیں ہے۔',
  },
  'Your package covers trips of up to # km.': {
    ara: 'تشمل باقتك الرحلات حتى # كم.',
    urd: 'آپ کے پیکج میں # کلومیٹر تک کے ٹرپ شامل ہیں۔',
  },
  'Your package has not so many trips left.': {
    ara: 'لم يتبق في باقتك هذا العدد من الرحلات.',
    urd: 'آپ کے پیکج میں اتنے ٹرپ باقی نہیں ہیں۔',
  },
  'Your package is for another truck.': { ara: 'باقتك مخصصة لشاحنة أخرى.', urd: 'آپ کا پیکج کسی اور ٹرک کے لیے ہے۔' },
  'Your account may not buy monthly plans.': {
    ara: 'حسابك غير مخوّل بشراء الباقات والعقود الشهرية.',
    urd: 'آپ کے اکاؤنٹ کو ماہانہ پیکج اور معاہدے خریدنے کی اجازت نہیں ہے۔',
  },
  'This package is not among yours.': { ara: 'هذه الباقة ليست ضمن باقاتك.', urd: 'یہ پیکج آپ کے پیکجز میں نہیں ہے۔' },
  'This contract is not known.': { ara: 'هذا العقد غير معروف.', urd: 'یہ معاہدہ موجود نہیں ہے۔' },
  'This price has been paid already. You find the plan in your list.': {
    ara: 'سبق أن دفعت هذا المبلغ. تجد ما اشتريته في قائمتك.',
    urd: 'اس قیمت کی ادائیگی پہلے ہی ہو چکی ہے۔ آپ اسے اپنی فہرست میں دیکھ سکتے ہیں۔',
  },
  'Your package of trips is ready.': { ara: 'باقة رحلاتك جاهزة.', urd: 'آپ کا ٹرپ پیکج تیار ہے۔' },
  'Your monthly contract has been placed.': {
    ara: 'تم إنشاء عقدك الشهري.',
    urd: 'آپ کا ماہانہ معاہدہ درج ہو گیا ہے۔',
  },
} satisfies Record<string, Translations>
type Translations = { ara: string; urd: string }

/** Not translated: the app compares replies with this wording. */
type Compared =
  | 'Invalid UserID'
  | 'No wallet exists for this user.'
  | 'Please select another pickup time for selected truck type.'
  | 'There are no Orders on this UserID'

/** A text with a value in place of each "#". */
type Filled<Text> = Text extends `${infer Before}#${infer After}` ? `${Before}${string}${Filled<After>}` : Text

/** Texts that handlers may send to customers. A new one is a type error until its translations are added above. */
export type ServiceText = Filled<keyof typeof texts> | Compared

const number = /\d+(\.\d+)?/g

/** Returns a text without a translation unchanged. */
export function translate(text: string, language: Language): string {
  const translations: Record<string, Translations | undefined> = texts
  const translated = language !== 'en' && translations[text.replace(number, '#')]?.[language]
  if (!translated) return text
  const numbers = text.match(number) ?? []
  return translated.replace(/#/g, () => numbers.shift() ?? '')
}

/** Fields of a reply whose texts are shown to customers, and so are translated. */
export const translatedFields = ['success', 'error', 'message', 'reason', 'maximumLoad', 'size']
