import { language } from '#/core/translations'

/** Labels for controls without a text. They are read by screen readers and never shown. */
const names = {
  back: { en: 'Back', ara: 'رجوع', urd: 'واپس' },
  menu: { en: 'Menu', ara: 'القائمة', urd: 'مینو' },
  clear: { en: 'Clear', ara: 'مسح', urd: 'ہٹائیں' },
  close: { en: 'Close', ara: 'إغلاق', urd: 'بند کریں' },
  previous: { en: 'Previous', ara: 'السابق', urd: 'پچھلا' },
  next: { en: 'Next', ara: 'التالي', urd: 'اگلا' },
  addStop: { en: 'Add a stop', ara: 'إضافة موقع تفريغ', urd: 'ایک اور اسٹاپ' },
  choosePicture: { en: 'Choose a picture', ara: 'اختيار صورة', urd: 'تصویر منتخب کریں' },
  changePicture: { en: 'Change picture', ara: 'تغيير الصورة', urd: 'تصویر تبدیل کریں' },
  contacts: { en: 'Contacts', ara: 'جهات الاتصال', urd: 'رابطے' },
  download: { en: 'Download', ara: 'تنزيل', urd: 'ڈاؤن لوڈ کریں' },
  fewer: { en: 'Fewer', ara: 'إنقاص', urd: 'کم کریں' },
  mapType: { en: 'Map type', ara: 'نوع الخريطة', urd: 'نقشے کی قسم' },
  myLocation: { en: 'My location', ara: 'موقعي', urd: 'میری لوکیشن' },
  more: { en: 'More', ara: 'زيادة', urd: 'بڑھائیں' },
}

export const nameOf = (control: keyof typeof names) => names[control][language()]
