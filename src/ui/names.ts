import { language } from '#/core/translations'

/** What screen readers say and nobody sees: names of controls without a text, and what a colour tells. */
const names = {
  back: { en: 'Back', ara: 'رجوع', urd: 'واپس' },
  menu: { en: 'Menu', ara: 'القائمة', urd: 'مینو' },
  clear: { en: 'Clear', ara: 'مسح', urd: 'ہٹائیں' },
  close: { en: 'Close', ara: 'إغلاق', urd: 'بند کریں' },
  pleaseWait: { en: 'Please wait', ara: 'يرجى الانتظار', urd: 'براہ کرم انتظار کریں' },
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
  missing: { en: 'Missing', ara: 'غير مكتمل', urd: 'خالی ہے' },
  toCheck: { en: 'Please check', ara: 'يرجى التحقق', urd: 'براہ کرم جانچ لیں' },
  done: { en: 'Done', ara: 'المكتمل', urd: 'مکمل' },
  ahead: { en: 'Still to come', ara: 'المتبقي', urd: 'باقی' },
}

export const nameOf = (control: keyof typeof names) => names[control][language()]

/** Names a control by all that belongs to it, without what is missing: "Truck Size, Dyna". */
export const nameFrom = (...parts: (string | number | null | undefined)[]) => parts.filter(Boolean).join(', ')

/** Names a field or a choice, and says if it is marked red: "Truck Size, Missing". */
export function fieldName(label: string, { value, error }: { value?: string | null; error: boolean }) {
  return error ? nameFrom(label, nameOf(value ? 'toCheck' : 'missing')) : label
}

/** Says how far a driver has come, which coloured dots show: "Done: Accepted, Pick up. Still to come: Delivery". */
export function progressName(steps: { label: string; isDone: boolean }[]) {
  const part = (name: 'done' | 'ahead', isDone: boolean) => {
    const labels = steps.filter((step) => step.isDone === isDone).map(({ label }) => label)
    return labels.length > 0 && `${nameOf(name)}: ${labels.join(', ')}`
  }
  return [part('done', true), part('ahead', false)].filter(Boolean).join('. ')
}
