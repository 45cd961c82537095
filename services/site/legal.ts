import type { Pages } from '../handlers'

const html = (
  language: 'en' | 'ar',
  title: string,
  intro: string,
  sections: [heading: string, text: string][],
) => `<!doctype html>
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
  section { margin-top: 12px; padding: 16px; border-radius: 4px; background: #fff; box-shadow: 0 1px 6px #23302a1a; }
</style>
<h1>${title}</h1>
<p>${intro}</p>
${sections.map(([heading, text]) => `<section><h2>${heading}</h2><p>${text}</p></section>`).join('\n')}
</html>
`

/** The web site's terms of use and privacy policy, in English and in Arabic. */
const sitePages: Pages = {
  '/terms.php': () =>
    html(
      'en',
      'Terms of Use',
      'These terms apply whenever you book a truck, a shipment or a monthly plan with Tovrak. By using the app you agree to them.',
      [
        [
          'Booking a truck',
          'Tell us where the goods are, where they go, what they are and what they are worth. A booking is placed once you have confirmed the price, and it is accepted when a driver takes it.',
        ],
        [
          'Prices and payment',
          'The price covers the truck, the driver and the workers you asked for, and shows the VAT. Waiting time, extra stops and changes that you ask for on the way are charged as the app shows them.',
        ],
        [
          'Cancelling',
          'You can cancel free of charge until a driver is on the way. After that a charge may apply; the app shows it before you confirm.',
        ],
      ],
    ),
  '/terms-arabic.php': () =>
    html(
      'ar',
      'شروط الاستخدام',
      'تسري هذه الشروط كلما حجزت شاحنة أو شحنة أو باقة شهرية مع توفراك. باستخدامك للتطبيق فإنك توافق عليها.',
      [
        [
          'حجز الشاحنة',
          'أخبرنا بمكان البضاعة ووجهتها ونوعها وقيمتها. يُسجَّل الطلب بعد تأكيدك للسعر، ويُعدّ مقبولاً عندما يوافق عليه أحد السائقين.',
        ],
        [
          'الأسعار والدفع',
          'يشمل السعر الشاحنة والسائق والعمال الذين طلبتهم، وتظهر فيه ضريبة القيمة المضافة. أما وقت الانتظار ومواقع التفريغ الإضافية والتغييرات التي تطلبها أثناء الرحلة فتُحتسب كما يعرضها التطبيق.',
        ],
        [
          'الإلغاء',
          'يمكنك الإلغاء مجاناً قبل أن ينطلق السائق إليك. بعد ذلك قد تُطبَّق رسوم يعرضها التطبيق قبل أن تؤكد الإلغاء.',
        ],
      ],
    ),
  '/privacy.php': () =>
    html('en', 'Privacy Policy', 'We ask only for what moving your goods needs, and we say here what becomes of it.', [
      [
        'What we keep',
        'Your name, mobile number and e-mail address; the places, times and contacts of your orders; your payments and invoices; and, if you allow it, where your phone is while you book.',
      ],
      [
        'Who sees it',
        'The driver sees the addresses, the contacts and your notes for his trip. Payment companies see what a payment needs. We sell your data to nobody.',
      ],
      [
        'Your choices',
        'You can see your details in your profile, switch off location and notifications in the settings of your phone, and delete your account in the settings of the app. It is erased after 30 days, except for invoices that the law makes us keep.',
      ],
    ]),
  '/privacy-arabic.php': () =>
    html('ar', 'سياسة الخصوصية', 'لا نطلب منك إلا ما يحتاجه نقل بضاعتك، ونوضح لك هنا كيف نتعامل معه.', [
      [
        'ما نحتفظ به',
        'اسمك ورقم جوالك وبريدك الإلكتروني، ومواقع طلباتك وأوقاتها وجهات الاتصال فيها، ومدفوعاتك وفواتيرك، وموقع جوالك أثناء الحجز إذا سمحت بذلك.',
      ],
      [
        'من يطّلع عليه',
        'يرى السائق العناوين وجهات الاتصال وملاحظاتك الخاصة برحلته، وترى شركات الدفع ما تتطلبه عملية الدفع فقط. ولا نبيع بياناتك لأحد.',
      ],
      [
        'خياراتك',
        'يمكنك الاطلاع على بياناتك في ملفك الشخصي، وإيقاف الموقع والإشعارات من إعدادات جوالك، وحذف حسابك من إعدادات التطبيق. يُمحى الحساب بعد 30 يوماً، باستثناء الفواتير التي يلزمنا النظام بحفظها.',
      ],
    ]),
}

/** Test builds of the app open the same pages in this folder. */
export const legalPages: Pages = {
  ...sitePages,
  ...Object.fromEntries(Object.entries(sitePages).map(([path, page]) => [`/OrderPlacingQA${path}`, page])),
}
