import type { PlanTermsSection } from '#/account/api'

/** The terms of monthly packages of trips, and of monthly contracts. */

export const tripTerms: PlanTermsSection[] = [
  {
    en: {
      title: 'The package',
      subject: [
        'A package holds the number of trips that you paid for, for one size of truck.',
        'It starts on the day that you chose and lasts one month.',
        'Trips that are left at its end are not carried over.',
      ],
    },
    ara: {
      title: 'الباقة',
      subject: [
        'تشمل الباقة عدد الرحلات الذي دفعت قيمته لحجم واحد من الشاحنات.',
        'تبدأ الباقة في اليوم الذي اخترته وتستمر شهراً واحداً.',
        'لا تُرحَّل الرحلات المتبقية بعد انتهاء الباقة.',
      ],
    },
    urdu: {
      title: 'پیکج',
      subject: [
        'پیکج میں ایک سائز کے ٹرک کے لیے اتنے ہی ٹرپس شامل ہیں جتنوں کی آپ نے ادائیگی کی ہے۔',
        'پیکج آپ کے منتخب کردہ دن سے شروع ہوتا ہے اور ایک ماہ تک چلتا ہے۔',
        'مدت ختم ہونے پر بچے ہوئے ٹرپس آگے منتقل نہیں ہوتے۔',
      ],
    },
  },
  {
    en: {
      title: 'Booking a trip',
      subject: [
        'Each trip begins in the city of the package, with one loading and one unloading place.',
        'Book at least two hours before the truck is needed.',
      ],
    },
    ara: {
      title: 'حجز الرحلة',
      subject: [
        'تبدأ كل رحلة في مدينة الباقة، من موقع تحميل واحد إلى موقع تفريغ واحد.',
        'احجز قبل موعد حاجتك إلى الشاحنة بساعتين على الأقل.',
      ],
    },
    urdu: {
      title: 'ٹرپ کی بکنگ',
      subject: [
        'ہر ٹرپ پیکج کے شہر سے شروع ہوتا ہے اور اس میں ایک پک اپ اور ایک ڈراپ لوکیشن ہوتی ہے۔',
        'ٹرک کی ضرورت سے کم از کم دو گھنٹے پہلے بکنگ کریں۔',
      ],
    },
  },
]

export const contractTerms: PlanTermsSection[] = [
  {
    en: {
      title: 'The truck and its driver',
      subject: [
        'The truck and its driver work for you alone for the whole month.',
        'The driver works ten hours a day, six days a week.',
        'Fuel, insurance and maintenance are part of the price.',
      ],
    },
    ara: {
      title: 'الشاحنة وسائقها',
      subject: [
        'تُخصَّص لك الشاحنة وسائقها طوال الشهر.',
        'يعمل السائق عشر ساعات يومياً، ستة أيام في الأسبوع.',
        'يشمل السعر الوقود والتأمين والصيانة.',
      ],
    },
    urdu: {
      title: 'ٹرک اور ڈرائیور',
      subject: [
        'ٹرک اور ڈرائیور پورا مہینہ صرف آپ کے لیے کام کرتے ہیں۔',
        'ڈرائیور روزانہ دس گھنٹے، ہفتے میں چھ دن کام کرتا ہے۔',
        'ایندھن، انشورنس اور دیکھ بھال کرائے میں شامل ہیں۔',
      ],
    },
  },
  {
    en: {
      title: 'Payment and end',
      subject: [
        'The month is paid in advance.',
        'The contract ends by itself after the last day; it can be renewed in the app.',
      ],
    },
    ara: {
      title: 'الدفع وانتهاء العقد',
      subject: ['تُدفع قيمة الشهر مقدماً.', 'ينتهي العقد تلقائياً بعد آخر يوم، ويمكن تجديده من التطبيق.'],
    },
    urdu: {
      title: 'ادائیگی اور اختتام',
      subject: [
        'پورے مہینے کی ادائیگی پیشگی ہوتی ہے۔',
        'معاہدہ آخری دن کے بعد خود ختم ہو جاتا ہے؛ ایپ میں اس کی تجدید کی جا سکتی ہے۔',
      ],
    },
  },
]
