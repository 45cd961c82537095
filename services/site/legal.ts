import type { Pages } from '../handlers'

/** The web site's terms of use and privacy policy, in English and in Arabic. */

type Page = {
  title: string
  intro: string
  sections: [heading: string, text: string][]
}

const terms: Record<'en' | 'ar', Page> = {
  en: {
    title: 'Terms of Use',
    intro:
      'These terms apply whenever you book a truck, a shipment or a monthly plan with Tovrak. By using the app you agree to them.',
    sections: [
      [
        'Your account',
        'You sign in with your own mobile number and a one-time code. Keep the code to yourself: nobody from Tovrak will ever ask for it. An account is signed in on one phone at a time.',
      ],
      [
        'Booking a truck',
        'Tell us where the goods are, where they go, what they are and what they are worth. A booking is placed once you have confirmed the price, and it is accepted when a driver takes it.',
      ],
      [
        'Prices and payment',
        'The price covers the truck, the driver and the workers you asked for, and shows the VAT. Waiting time, extra stops and changes that you ask for on the way are charged as the app shows them.',
      ],
      [
        'Loading and unloading',
        'Please have the goods packed and ready at the time you chose. Workers help only if you booked them, and they do not take furniture or machines apart.',
      ],
      [
        'What we do not carry',
        'Weapons, drugs, alcohol, explosives, fuel, cash, and whatever the laws of the Kingdom of Saudi Arabia forbid. The driver may refuse such goods, and the price is not refunded.',
      ],
      [
        'Cancelling',
        'You can cancel free of charge until a driver is on the way. After that a charge may apply; the app shows it before you confirm.',
      ],
      [
        'Damage and loss',
        'Check your goods when they arrive and tell our support team within 24 hours if something is missing or broken. We answer for damage up to the value that you gave when you booked.',
      ],
      [
        'Changes',
        'When these terms change, the app tells you before your next booking. The laws of the Kingdom of Saudi Arabia apply.',
      ],
    ],
  },
  ar: {
    title: 'شروط الاستخدام',
    intro: 'تسري هذه الشروط كلما حجزت شاحنة أو شحنة أو باقة شهرية مع توفراك. باستخدامك للتطبيق فإنك توافق عليها.',
    sections: [
      [
        'حسابك',
        'تسجّل الدخول برقم جوالك ورمز يُستخدم مرة واحدة. لا تشارك الرمز مع أحد، فلن يطلبه منك أي موظف في توفراك. ويمكن استخدام الحساب على جوال واحد فقط في الوقت نفسه.',
      ],
      [
        'حجز الشاحنة',
        'أخبرنا بمكان البضاعة ووجهتها ونوعها وقيمتها. يُسجَّل الطلب بعد تأكيدك للسعر، ويُعدّ مقبولاً عندما يوافق عليه أحد السائقين.',
      ],
      [
        'الأسعار والدفع',
        'يشمل السعر الشاحنة والسائق والعمال الذين طلبتهم، وتظهر فيه ضريبة القيمة المضافة. أما وقت الانتظار ومواقع التفريغ الإضافية والتغييرات التي تطلبها أثناء الرحلة فتُحتسب كما يعرضها التطبيق.',
      ],
      [
        'التحميل والتفريغ',
        'نرجو أن تكون البضاعة مغلّفة وجاهزة في الوقت الذي اخترته. يساعدك العمال إذا حجزتهم فقط، ولا يشمل عملهم فك الأثاث أو الآلات.',
      ],
      [
        'ما لا ننقله',
        'الأسلحة والمخدرات والكحول والمتفجرات والوقود والنقود، وكل ما تمنعه أنظمة المملكة العربية السعودية. وللسائق أن يرفض نقلها دون رد المبلغ.',
      ],
      [
        'الإلغاء',
        'يمكنك الإلغاء مجاناً قبل أن ينطلق السائق إليك. بعد ذلك قد تُطبَّق رسوم يعرضها التطبيق قبل أن تؤكد الإلغاء.',
      ],
      [
        'التلف والفقدان',
        'افحص بضاعتك عند وصولها، وأبلغ فريق الدعم خلال 24 ساعة إذا وجدت نقصاً أو تلفاً. نتحمل التلف بما لا يتجاوز القيمة التي ذكرتها عند الحجز.',
      ],
      [
        'تعديل الشروط',
        'إذا تغيّرت هذه الشروط فسيخبرك التطبيق قبل حجزك التالي. وتخضع الشروط لأنظمة المملكة العربية السعودية.',
      ],
    ],
  },
}

const privacy: Record<'en' | 'ar', Page> = {
  en: {
    title: 'Privacy Policy',
    intro: 'We ask only for what moving your goods needs, and we say here what becomes of it.',
    sections: [
      [
        'What we keep',
        'Your name, mobile number and e-mail address; the places, times and contacts of your orders; your payments and invoices; and, if you allow it, where your phone is while you book.',
      ],
      [
        'What we use it for',
        'To find you a truck, to let you follow it, to send you codes, receipts and news of your orders, and to help you when you write to us.',
      ],
      [
        'Who sees it',
        'The driver sees the addresses, the contacts and your notes for his trip. Payment companies see what a payment needs. We sell your data to nobody.',
      ],
      [
        'Cards',
        'We do not store card numbers. A saved card is kept by the payment company; the app knows its last four digits.',
      ],
      [
        'Your choices',
        'You can see your details in your profile, switch off location and notifications in the settings of your phone, and delete your account in the settings of the app. It is erased after 30 days, except for invoices that the law makes us keep.',
      ],
      [
        'Safety',
        'Everything travels encrypted, and only those who need your data for their work can see them. If something ever goes wrong, we tell you.',
      ],
    ],
  },
  ar: {
    title: 'سياسة الخصوصية',
    intro: 'لا نطلب منك إلا ما يحتاجه نقل بضاعتك، ونوضح لك هنا كيف نتعامل معه.',
    sections: [
      [
        'ما نحتفظ به',
        'اسمك ورقم جوالك وبريدك الإلكتروني، ومواقع طلباتك وأوقاتها وجهات الاتصال فيها، ومدفوعاتك وفواتيرك، وموقع جوالك أثناء الحجز إذا سمحت بذلك.',
      ],
      [
        'فيمَ نستخدمه',
        'لنجد لك شاحنة ونتيح لك متابعتها، ولنرسل إليك الرموز والإيصالات وتحديثات طلباتك، ولنساعدك عندما تتواصل معنا.',
      ],
      [
        'من يطّلع عليه',
        'يرى السائق العناوين وجهات الاتصال وملاحظاتك الخاصة برحلته، وترى شركات الدفع ما تتطلبه عملية الدفع فقط. ولا نبيع بياناتك لأحد.',
      ],
      [
        'البطاقات',
        'لا نخزّن أرقام البطاقات. تحتفظ شركة الدفع بالبطاقة المحفوظة، ولا يعرف التطبيق منها إلا آخر أربعة أرقام.',
      ],
      [
        'خياراتك',
        'يمكنك الاطلاع على بياناتك في ملفك الشخصي، وإيقاف الموقع والإشعارات من إعدادات جوالك، وحذف حسابك من إعدادات التطبيق. يُمحى الحساب بعد 30 يوماً، باستثناء الفواتير التي يلزمنا النظام بحفظها.',
      ],
      ['الأمان', 'تنتقل بياناتك مشفّرة، ولا يطّلع عليها إلا من يحتاجها لأداء عمله. وإن حدث أي خلل فسنخبرك به.'],
    ],
  },
}

const html = (language: 'en' | 'ar', { title, intro, sections }: Page) => `<!doctype html>
<html lang="${language}" dir="${language === 'ar' ? 'rtl' : 'ltr'}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title} · Tovrak</title>
<link rel="stylesheet" href="/fonts.css">
<style>
  body { margin: 0 auto; max-width: 640px; padding: 24px 20px 40px; background: #f9f9f9; color: #4e4e4e;
    font: 15px/1.6 Roboto, system-ui, sans-serif; }
  :lang(ar) body { font-size: 16px; line-height: 1.8; }
  h1, h2 { color: #23302a; line-height: 1.4; }
  h1 { margin: 0 0 8px; font-size: 22px; }
  h2 { margin: 0 0 4px; font-size: 16px; }
  p { margin: 0; }
  ol { margin: 24px 0 0; padding: 0; list-style: none; counter-reset: section; }
  li { position: relative; margin-bottom: 12px; padding: 16px; padding-inline-start: 56px; border-radius: 4px;
    background: #fff; box-shadow: 0 1px 6px #23302a1a; counter-increment: section; }
  li::before { content: counter(section); position: absolute; inset-inline-start: 16px; width: 28px; height: 28px;
    border-radius: 14px; background: #e8f6ef; color: #0d9d57; font: 500 14px/28px Roboto, sans-serif; text-align: center; }
</style>
<h1>${title}</h1>
<p>${intro}</p>
<ol>
${sections.map(([heading, text]) => `<li><h2>${heading}</h2><p>${text}</p></li>`).join('\n')}
</ol>
</html>
`

const sitePages: Pages = {
  '/terms.php': () => html('en', terms.en),
  '/terms-arabic.php': () => html('ar', terms.ar),
  '/privacy.php': () => html('en', privacy.en),
  '/privacy-arabic.php': () => html('ar', privacy.ar),
}

/** Test builds of the app open the same pages in this folder. */
export const legalPages: Pages = {
  ...sitePages,
  ...Object.fromEntries(Object.entries(sitePages).map(([path, page]) => [`/OrderPlacingQA${path}`, page])),
}
