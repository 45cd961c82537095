/** The cities and places of the local map, with their true positions and their names in three languages. */

export type Language = 'en' | 'ar' | 'ur'
export type Names = Record<Language, string>
export type Point = { lat: number; lng: number }

export type City = Point & {
  id: string
  names: Names
  region: Names
  /** Radius of the built-up area in kilometres. */
  radius: number
  /** How far the street grid is turned from north to west, in degrees. */
  lean: number
  /** The smallest postal code of the city. */
  postalCode: number
}

export type PlaceKind =
  | 'district'
  | 'industrial'
  | 'port'
  | 'airport'
  | 'station'
  | 'mall'
  | 'hospital'
  | 'university'
  | 'mosque'
  | 'park'
  | 'landmark'

export type Place = Point & { id: string; kind: PlaceKind; names: Names; city: City }

/** Urdu spells Arabic names in the same way, except for these letters. */
const urduLetters: Record<string, string> = { ي: 'ی', ى: 'ی', ك: 'ک', ة: 'ہ', ه: 'ہ', أ: 'ا', إ: 'ا' }
const inUrdu = (arabic: string) => arabic.replace(/[يىكةهأإ]/g, (letter) => urduLetters[letter])

const regions = {
  riyadh: { en: 'Riyadh Province', ar: 'منطقة الرياض', ur: 'صوبہ ریاض' },
  makkah: { en: 'Makkah Province', ar: 'منطقة مكة المكرمة', ur: 'صوبہ مکہ' },
  madinah: { en: 'Al Madinah Province', ar: 'منطقة المدينة المنورة', ur: 'صوبہ مدینہ' },
  eastern: { en: 'Eastern Province', ar: 'المنطقة الشرقية', ur: 'مشرقی صوبہ' },
  qassim: { en: 'Al Qassim Province', ar: 'منطقة القصيم', ur: 'صوبہ قصیم' },
  hail: { en: 'Hail Province', ar: 'منطقة حائل', ur: 'صوبہ حائل' },
  tabuk: { en: 'Tabuk Province', ar: 'منطقة تبوك', ur: 'صوبہ تبوک' },
  north: { en: 'Northern Borders Province', ar: 'منطقة الحدود الشمالية', ur: 'صوبہ حدود شمالیہ' },
  jawf: { en: 'Al Jawf Province', ar: 'منطقة الجوف', ur: 'صوبہ الجوف' },
  jazan: { en: 'Jazan Province', ar: 'منطقة جازان', ur: 'صوبہ جازان' },
  asir: { en: 'Asir Province', ar: 'منطقة عسير', ur: 'صوبہ عسیر' },
  najran: { en: 'Najran Province', ar: 'منطقة نجران', ur: 'صوبہ نجران' },
  bahah: { en: 'Al Bahah Province', ar: 'منطقة الباحة', ur: 'صوبہ الباحہ' },
} satisfies Record<string, Names>

type CityRow = [
  id: string,
  region: keyof typeof regions,
  lat: number,
  lng: number,
  en: string,
  ar: string,
  ur: string,
  radius: number,
  lean: number,
  postalCode: number,
]

// biome-ignore format: one city a line
const cityRows: CityRow[] = [
  ['riyadh', 'riyadh', 24.7136, 46.6753, 'Riyadh', 'الرياض', 'ریاض', 32, 25, 12211],
  ['jeddah', 'makkah', 21.5433, 39.1728, 'Jeddah', 'جدة', 'جدہ', 34, 14, 23321],
  ['makkah', 'makkah', 21.4225, 39.8262, 'Mecca', 'مكة المكرمة', 'مکہ مکرمہ', 15, 32, 24231],
  ['madinah', 'madinah', 24.4709, 39.6122, 'Madinah', 'المدينة المنورة', 'مدینہ منورہ', 15, -8, 42311],
  ['dammam', 'eastern', 26.4207, 50.0888, 'Dammam', 'الدمام', 'دمام', 14, 18, 32241],
  ['khobar', 'eastern', 26.2794, 50.2083, 'Al Khobar', 'الخبر', 'الخبر', 10, 6, 34421],
  ['dhahran', 'eastern', 26.2886, 50.114, 'Dhahran', 'الظهران', 'ظہران', 7, 20, 34461],
  ['qatif', 'eastern', 26.5652, 50.0089, 'Al Qatif', 'القطيف', 'قطیف', 7, 10, 32611],
  ['jubail', 'eastern', 27.0112, 49.6583, 'Al Jubail', 'الجبيل', 'الجبیل', 20, 42, 35511],
  ['hofuf', 'eastern', 25.3833, 49.5866, 'Al Hofuf', 'الهفوف', 'الہفوف', 12, 12, 36361],
  ['hafar', 'eastern', 28.4328, 45.9708, 'Hafar Al Batin', 'حفر الباطن', 'حفر الباطن', 10, 30, 39911],
  ['khafji', 'eastern', 28.4391, 48.4913, 'Al Khafji', 'الخفجي', 'الخفجی', 6, 28, 39251],
  ['kharj', 'riyadh', 24.1556, 47.312, 'Al Kharj', 'الخرج', 'الخرج', 9, 15, 16431],
  ['majmaah', 'riyadh', 25.9039, 45.3456, 'Al Majmaah', 'المجمعة', 'المجمعہ', 5, 20, 15341],
  ['zulfi', 'riyadh', 26.2994, 44.8154, 'Az Zulfi', 'الزلفي', 'الزلفی', 5, 18, 15911],
  ['shaqra', 'riyadh', 25.2484, 45.2528, 'Shaqra', 'شقراء', 'شقراء', 4, 8, 15551],
  ['dawadimi', 'riyadh', 24.5077, 44.3924, 'Ad Dawadimi', 'الدوادمي', 'الدوادمی', 6, 5, 17411],
  ['afif', 'riyadh', 23.9065, 42.9178, 'Afif', 'عفيف', 'عفیف', 4, 12, 17731],
  ['layla', 'riyadh', 22.2833, 46.7333, 'Layla', 'ليلى', 'لیلیٰ', 4, 10, 16761],
  ['dawasir', 'riyadh', 20.492, 44.8, 'Wadi Ad Dawasir', 'وادي الدواسر', 'وادی الدواسر', 7, 5, 18711],
  ['buraydah', 'qassim', 26.326, 43.975, 'Buraydah', 'بريدة', 'بریدہ', 12, 10, 52351],
  ['unaizah', 'qassim', 26.0843, 43.9937, 'Unaizah', 'عنيزة', 'عنیزہ', 7, 15, 56431],
  ['rass', 'qassim', 25.8694, 43.4973, 'Ar Rass', 'الرس', 'الرس', 6, 8, 58811],
  ['hail', 'hail', 27.5219, 41.6907, 'Hail', 'حائل', 'حائل', 11, 22, 55421],
  ['tabuk', 'tabuk', 28.3835, 36.5662, 'Tabuk', 'تبوك', 'تبوک', 12, 28, 47311],
  ['tayma', 'tabuk', 27.6303, 38.5439, 'Tayma', 'تيماء', 'تیماء', 4, 10, 71941],
  ['duba', 'tabuk', 27.3513, 35.6901, 'Duba', 'ضباء', 'ضباء', 3, 30, 49311],
  ['wajh', 'tabuk', 26.2455, 36.4525, 'Al Wajh', 'الوجه', 'الوجہ', 3, 35, 48711],
  ['haql', 'tabuk', 29.2857, 34.9388, 'Haql', 'حقل', 'حقل', 3, -12, 49511],
  ['ula', 'madinah', 26.6085, 37.9232, 'AlUla', 'العلا', 'العلا', 5, 24, 43511],
  ['yanbu', 'madinah', 24.0895, 38.0618, 'Yanbu', 'ينبع', 'ینبع', 22, 42, 46421],
  ['umluj', 'madinah', 25.0213, 37.2685, 'Umluj', 'أملج', 'املج', 4, 30, 48311],
  ['khaybar', 'madinah', 25.6986, 39.2925, 'Khaybar', 'خيبر', 'خیبر', 3, 5, 43811],
  ['taif', 'makkah', 21.2703, 40.4158, 'Taif', 'الطائف', 'طائف', 12, 15, 26511],
  ['rabigh', 'makkah', 22.7986, 39.0349, 'Rabigh', 'رابغ', 'رابغ', 5, 12, 25711],
  ['qunfudhah', 'makkah', 19.1264, 41.0789, 'Al Qunfudhah', 'القنفذة', 'القنفذہ', 5, 30, 28821],
  ['bahah', 'bahah', 20.0129, 41.4677, 'Al Bahah', 'الباحة', 'الباحہ', 6, 20, 65511],
  ['abha', 'asir', 18.2164, 42.5053, 'Abha', 'أبها', 'ابہا', 8, 12, 62521],
  ['khamis', 'asir', 18.3064, 42.7292, 'Khamis Mushait', 'خميس مشيط', 'خمیس مشیط', 10, 20, 62411],
  ['bisha', 'asir', 20.0005, 42.6052, 'Bisha', 'بيشة', 'بیشہ', 7, 8, 67711],
  ['jazan', 'jazan', 16.8892, 42.5706, 'Jazan', 'جازان', 'جازان', 7, 22, 82611],
  ['sabya', 'jazan', 17.1495, 42.6254, 'Sabya', 'صبيا', 'صبیا', 5, 10, 85531],
  ['najran', 'najran', 17.5656, 44.2289, 'Najran', 'نجران', 'نجران', 12, 8, 66251],
  ['sharurah', 'najran', 17.4843, 47.1142, 'Sharurah', 'شرورة', 'شرورہ', 4, 5, 68371],
  ['sakaka', 'jawf', 29.9697, 40.2064, 'Sakaka', 'سكاكا', 'سکاکا', 8, 15, 72311],
  ['qurayyat', 'jawf', 31.3318, 37.3428, 'Al Qurayyat', 'القريات', 'القریات', 7, 30, 77411],
  ['arar', 'north', 30.9753, 41.0381, 'Arar', 'عرعر', 'عرعر', 7, 28, 73211],
  ['rafha', 'north', 29.6264, 43.4943, 'Rafha', 'رفحاء', 'رفحاء', 5, 30, 76311],
  ['turaif', 'north', 31.6725, 38.6637, 'Turaif', 'طريف', 'طریف', 5, 25, 75311],
]

export const cities: City[] = cityRows.map(([id, region, lat, lng, en, ar, ur, radius, lean, postalCode]) => ({
  id,
  lat,
  lng,
  radius,
  lean,
  postalCode,
  names: { en, ar, ur },
  region: regions[region],
}))

const cityById = new Map(cities.map((city) => [city.id, city]))

export function cityOf(id: string): City {
  const city = cityById.get(id)
  if (!city) throw new Error(`No city "${id}"`)
  return city
}

type PlaceRow = [kind: PlaceKind, lat: number, lng: number, en: string, ar: string, ur?: string]

// biome-ignore format: one place a line
const placeRows: Record<string, PlaceRow[]> = {
  riyadh: [
    ['district', 24.6953, 46.6832, 'Al Olaya', 'العليا'],
    ['district', 24.7042, 46.7045, 'As Sulaymaniyah', 'السليمانية'],
    ['district', 24.7211, 46.6689, 'Al Wurud', 'الورود'],
    ['district', 24.6655, 46.735, 'Al Malaz', 'الملز'],
    ['district', 24.6489, 46.7072, 'Al Murabba', 'المربع'],
    ['district', 24.6385, 46.7165, 'Al Batha', 'البطحاء'],
    ['district', 24.7235, 46.701, 'King Fahd', 'الملك فهد'],
    ['district', 24.7562, 46.664, 'Al Muruj', 'المروج'],
    ['district', 24.7455, 46.6275, 'An Nakhil', 'النخيل'],
    ['district', 24.7765, 46.625, 'Al Aqiq', 'العقيق'],
    ['district', 24.7635, 46.5985, 'Hittin', 'حطين'],
    ['district', 24.8065, 46.603, 'Al Malqa', 'الملقا'],
    ['district', 24.8032, 46.6352, 'As Sahafah', 'الصحافة'],
    ['district', 24.8262, 46.6462, 'Al Yasmin', 'الياسمين'],
    ['district', 24.8502, 46.6745, 'An Narjis', 'النرجس'],
    ['district', 24.8115, 46.7562, 'Qurtubah', 'قرطبة'],
    ['district', 24.7781, 46.7665, 'Al Hamra', 'الحمراء'],
    ['district', 24.7352, 46.7712, 'Ar Rawdah', 'الروضة'],
    ['district', 24.6912, 46.7572, 'Ar Rabwah', 'الربوة'],
    ['district', 24.7372, 46.8331, 'An Nasim Ash Sharqi', 'النسيم الشرقي'],
    ['district', 24.6595, 46.8432, 'As Sulay', 'السلي'],
    ['district', 24.5872, 46.7601, 'Al Aziziyah', 'العزيزية'],
    ['district', 24.5621, 46.6995, 'Ash Shifa', 'الشفا'],
    ['district', 24.5952, 46.6521, 'As Suwaidi', 'السويدي'],
    ['district', 24.6905, 46.5852, 'Irqah', 'عرقة'],
    ['district', 24.7341, 46.5751, 'Ad Diriyah', 'الدرعية'],
    ['district', 24.679, 46.6652, 'Al Mathar Ash Shamali', 'المعذر الشمالي'],
    ['district', 24.6882, 46.6462, 'Umm Al Hamam', 'أم الحمام'],
    ['district', 24.7062, 46.6402, 'Ar Raid', 'الرائد'],
    ['district', 24.7332, 46.6492, 'Al Muhammadiyah', 'المحمدية'],
    ['district', 24.7152, 46.6542, 'Ar Rahmaniyah', 'الرحمانية'],
    ['district', 24.7632, 46.6842, 'Al Masif', 'المصيف'],
    ['district', 24.7742, 46.6972, 'At Taawun', 'التعاون'],
    ['district', 24.7522, 46.6912, 'Al Mursalat', 'المرسلات'],
    ['district', 24.7582, 46.7082, 'An Nuzhah', 'النزهة'],
    ['district', 24.7682, 46.7222, 'Al Mughrazat', 'المغرزات'],
    ['district', 24.7842, 46.7152, 'Al Izdihar', 'الازدهار'],
    ['district', 24.7942, 46.6602, 'Ar Rabi', 'الربيع'],
    ['district', 24.8082, 46.6782, 'An Nada', 'الندى'],
    ['district', 24.7972, 46.7052, 'Al Falah', 'الفلاح'],
    ['district', 24.7942, 46.7402, 'Ghirnatah', 'غرناطة'],
    ['district', 24.7932, 46.7932, 'Ishbiliyah', 'إشبيلية'],
    ['district', 24.7752, 46.8002, 'Al Khalij', 'الخليج'],
    ['district', 24.7532, 46.7552, 'Al Quds', 'القدس'],
    ['district', 24.7582, 46.8182, 'An Nahdah', 'النهضة'],
    ['district', 24.7402, 46.7952, 'Al Andalus', 'الأندلس'],
    ['district', 24.7072, 46.7752, 'Ar Rayyan', 'الريان'],
    ['district', 24.7052, 46.8102, 'As Salam', 'السلام'],
    ['district', 24.6812, 46.7902, 'Al Jazirah', 'الجزيرة'],
    ['district', 24.6752, 46.7182, 'Ad Dubbat', 'الضباط'],
    ['district', 24.6372, 46.6902, 'Ash Shumaysi', 'الشميسي'],
    ['district', 24.6202, 46.6772, 'Al Badiah', 'البديعة'],
    ['district', 24.6132, 46.7302, 'Manfuhah', 'منفوحة'],
    ['district', 24.6322, 46.7552, 'Al Khalidiyah', 'الخالدية'],
    ['district', 24.6352, 46.5602, 'Dhahrat Laban', 'ظهرة لبن'],
    ['district', 24.5832, 46.5552, 'Tuwaiq', 'طويق'],
    ['district', 24.6122, 46.6202, 'Al Uraija', 'العريجاء'],
    ['district', 24.5602, 46.8002, 'Ad Dar Al Baida', 'الدار البيضاء'],
    ['district', 24.5252, 46.7102, 'Badr', 'بدر'],
    ['district', 24.8422, 46.7752, 'Al Munisiyah', 'المونسية'],
    ['district', 24.8822, 46.8202, 'Ar Rimal', 'الرمال'],
    ['district', 24.8322, 46.6062, 'Al Qirawan', 'القيروان'],
    ['district', 24.8752, 46.6352, 'Al Arid', 'العارض'],
    ['district', 24.7372, 46.7202, 'Salah Ad Din', 'صلاح الدين'],
    ['district', 24.6582, 46.6402, 'King Khalid', 'الملك خالد'],
    ['industrial', 24.5421, 46.8985, 'Second Industrial City', 'المدينة الصناعية الثانية', 'سیکنڈ انڈسٹریل سٹی'],
    ['industrial', 24.6441, 46.7492, 'First Industrial City', 'المدينة الصناعية الأولى', 'فرسٹ انڈسٹریل سٹی'],
    ['port', 24.6542, 46.8012, 'Riyadh Dry Port', 'ميناء الرياض الجاف', 'ریاض ڈرائی پورٹ'],
    ['airport', 24.9576, 46.6988, 'King Khalid International Airport', 'مطار الملك خالد الدولي', 'شاہ خالد بین الاقوامی ہوائی اڈہ'],
    ['station', 24.6522, 46.7421, 'Riyadh Railway Station', 'محطة قطار الرياض', 'ریاض ریلوے اسٹیشن'],
    ['mall', 24.7113, 46.6744, 'Kingdom Centre', 'برج المملكة', 'کنگڈم سینٹر'],
    ['mall', 24.6926, 46.6699, 'Panorama Mall', 'بانوراما مول', 'پینوراما مال'],
    ['mall', 24.7554, 46.6296, 'Riyadh Park', 'الرياض بارك', 'ریاض پارک'],
    ['mall', 24.7812, 46.7301, 'Granada Center', 'غرناطة سنتر', 'غرناطہ سینٹر'],
    ['hospital', 24.6709, 46.6782, 'King Faisal Specialist Hospital', 'مستشفى الملك فيصل التخصصي', 'شاہ فیصل اسپیشلسٹ ہسپتال'],
    ['hospital', 24.6882, 46.7059, 'King Fahad Medical City', 'مدينة الملك فهد الطبية', 'شاہ فہد میڈیکل سٹی'],
    ['university', 24.7221, 46.6274, 'King Saud University', 'جامعة الملك سعود', 'شاہ سعود یونیورسٹی'],
    ['university', 24.8467, 46.7247, 'Princess Nourah University', 'جامعة الأميرة نورة', 'شہزادی نورہ یونیورسٹی'],
    ['landmark', 24.6903, 46.6851, 'Al Faisaliah Tower', 'برج الفيصلية', 'الفیصلیہ ٹاور'],
    ['landmark', 24.7626, 46.6405, 'King Abdullah Financial District', 'مركز الملك عبدالله المالي', 'شاہ عبداللہ فنانشل ڈسٹرکٹ'],
    ['park', 24.6648, 46.7405, 'King Abdullah Park', 'منتزه الملك عبدالله', 'شاہ عبداللہ پارک'],
    ['park', 24.6864, 46.6874, 'King Fahd Library Park', 'حديقة مكتبة الملك فهد', 'شاہ فہد لائبریری پارک'],
  ],
  jeddah: [
    ['district', 21.4858, 39.1868, 'Al Balad', 'البلد'],
    ['district', 21.5255, 39.1652, 'Al Hamra', 'الحمراء'],
    ['district', 21.5402, 39.1452, 'Al Andalus', 'الأندلس'],
    ['district', 21.5655, 39.1545, 'Ar Rawdah', 'الروضة'],
    ['district', 21.5902, 39.1485, 'As Salamah', 'السلامة'],
    ['district', 21.5985, 39.1172, 'Ash Shati', 'الشاطئ'],
    ['district', 21.6222, 39.1502, 'An Naim', 'النعيم'],
    ['district', 21.5705, 39.1802, 'Al Faisaliyah', 'الفيصلية'],
    ['district', 21.5542, 39.1955, 'Al Aziziyah', 'العزيزية'],
    ['district', 21.5852, 39.2102, 'As Safa', 'الصفا'],
    ['district', 21.6165, 39.2022, 'Al Marwah', 'المروة'],
    ['district', 21.5265, 39.1985, 'Bani Malik', 'بني مالك'],
    ['district', 21.7585, 39.1652, 'Obhur Ash Shamaliyah', 'أبحر الشمالية'],
    ['district', 21.3252, 39.2382, 'Al Khumrah', 'الخمرة'],
    ['district', 21.5522, 39.1342, 'Al Khalidiyah', 'الخالدية'],
    ['district', 21.5842, 39.1302, 'Az Zahra', 'الزهراء'],
    ['district', 21.6112, 39.1282, 'An Nahdah', 'النهضة'],
    ['district', 21.6482, 39.1302, 'Al Muhammadiyah', 'المحمدية'],
    ['district', 21.6852, 39.1252, 'Al Basatin', 'البساتين'],
    ['district', 21.5122, 39.2252, 'An Nasim', 'النسيم'],
    ['district', 21.5152, 39.1842, 'Ash Sharafiyah', 'الشرفية'],
    ['district', 21.5362, 39.2052, 'Mishrifah', 'مشرفة'],
    ['district', 21.6012, 39.1672, 'Al Bawadi', 'البوادي'],
    ['district', 21.6022, 39.1862, 'Ar Rabwah', 'الربوة'],
    ['district', 21.5002, 39.1972, 'Al Kandarah', 'الكندرة'],
    ['district', 21.4852, 39.2202, 'Al Fayha', 'الفيحاء'],
    ['district', 21.4502, 39.2042, 'Ghulail', 'غليل'],
    ['district', 21.7602, 39.2102, 'Al Hamdaniyah', 'الحمدانية'],
    ['district', 21.6022, 39.2402, 'As Samir', 'السامر'],
    ['district', 21.5842, 39.2602, 'Al Ajwad', 'الأجواد'],
    ['district', 21.4852, 39.2802, 'Ar Rughamah', 'الرغامة'],
    ['district', 21.3852, 39.2502, 'Al Qarinah', 'القرينية'],
    ['district', 21.7182, 39.1602, 'Taybah', 'طيبة'],
    ['port', 21.4655, 39.1742, 'Jeddah Islamic Port', 'ميناء جدة الإسلامي', 'جدہ اسلامی بندرگاہ'],
    ['airport', 21.6796, 39.1565, 'King Abdulaziz International Airport', 'مطار الملك عبدالعزيز الدولي', 'شاہ عبدالعزیز بین الاقوامی ہوائی اڈہ'],
    ['industrial', 21.4105, 39.2255, 'Jeddah First Industrial City', 'المدينة الصناعية الأولى بجدة', 'جدہ فرسٹ انڈسٹریل سٹی'],
    ['mall', 21.6278, 39.1125, 'Red Sea Mall', 'رد سي مول', 'ریڈ سی مال'],
    ['mall', 21.6332, 39.1562, 'Mall of Arabia', 'العرب مول', 'مال آف عریبیہ'],
    ['hospital', 21.5622, 39.1642, 'King Faisal Specialist Hospital Jeddah', 'مستشفى الملك فيصل التخصصي بجدة', 'شاہ فیصل اسپیشلسٹ ہسپتال جدہ'],
    ['university', 21.4937, 39.2503, 'King Abdulaziz University', 'جامعة الملك عبدالعزيز', 'شاہ عبدالعزیز یونیورسٹی'],
    ['park', 21.5532, 39.1262, 'Jeddah Waterfront', 'واجهة جدة البحرية', 'جدہ واٹر فرنٹ'],
  ],
  makkah: [
    ['district', 21.4262, 39.8212, 'Al Haram', 'الحرم'],
    ['district', 21.4065, 39.8685, 'Al Aziziyah', 'العزيزية'],
    ['district', 21.4133, 39.8933, 'Mina', 'منى', 'منیٰ'],
    ['district', 21.4132, 39.7902, 'Ar Rusayfah', 'الرصيفة'],
    ['district', 21.4432, 39.7952, 'An Nuzhah', 'النزهة'],
    ['district', 21.3502, 39.8985, 'Al Awali', 'العوالي'],
    ['mosque', 21.4225, 39.8262, 'Masjid Al Haram', 'المسجد الحرام', 'مسجد الحرام'],
    ['mall', 21.3905, 39.8865, 'Makkah Mall', 'مكة مول', 'مکہ مال'],
    ['hospital', 21.3862, 39.8602, 'Al Noor Specialist Hospital', 'مستشفى النور التخصصي', 'النور اسپیشلسٹ ہسپتال'],
    ['university', 21.3295, 39.951, 'Umm Al Qura University', 'جامعة أم القرى', 'ام القریٰ یونیورسٹی'],
    ['station', 21.4188, 39.7868, 'Makkah Haramain Station', 'محطة قطار الحرمين بمكة', 'مکہ حرمین اسٹیشن'],
  ],
  madinah: [
    ['district', 24.4652, 39.6065, 'Al Haram', 'الحرم'],
    ['district', 24.4393, 39.6172, 'Quba', 'قباء'],
    ['district', 24.4692, 39.5302, 'Al Aziziyah', 'العزيزية'],
    ['district', 24.4552, 39.6602, 'Al Khalidiyah', 'الخالدية'],
    ['district', 24.5032, 39.6142, 'Sayyid Ash Shuhada', 'سيد الشهداء'],
    ['mosque', 24.4672, 39.6111, 'Al Masjid An Nabawi', 'المسجد النبوي', 'مسجد نبوی'],
    ['airport', 24.5534, 39.7051, 'Prince Mohammad Bin Abdulaziz International Airport', 'مطار الأمير محمد بن عبدالعزيز الدولي', 'شہزادہ محمد بن عبدالعزیز بین الاقوامی ہوائی اڈہ'],
    ['university', 24.4812, 39.5442, 'Taibah University', 'جامعة طيبة', 'طیبہ یونیورسٹی'],
    ['mall', 24.4902, 39.5982, 'Al Noor Mall', 'النور مول', 'النور مال'],
  ],
  dammam: [
    ['district', 26.4355, 50.1052, 'Al Badiyah', 'البادية'],
    ['district', 26.4642, 50.1055, 'Ash Shati', 'الشاطئ'],
    ['district', 26.3952, 50.0602, 'Al Faisaliyah', 'الفيصلية'],
    ['district', 26.4072, 50.1252, 'Al Jalawiyah', 'الجلوية'],
    ['district', 26.4152, 50.0252, 'An Nur', 'النور'],
    ['port', 26.4892, 50.1922, 'King Abdulaziz Port', 'ميناء الملك عبدالعزيز', 'شاہ عبدالعزیز بندرگاہ'],
    ['airport', 26.4712, 49.7979, 'King Fahd International Airport', 'مطار الملك فهد الدولي', 'شاہ فہد بین الاقوامی ہوائی اڈہ'],
    ['industrial', 26.3905, 50.1342, 'Dammam First Industrial City', 'المدينة الصناعية الأولى بالدمام', 'دمام فرسٹ انڈسٹریل سٹی'],
    ['industrial', 26.1852, 49.9702, 'Dammam Second Industrial City', 'المدينة الصناعية الثانية بالدمام', 'دمام سیکنڈ انڈسٹریل سٹی'],
    ['university', 26.3932, 50.1895, 'Imam Abdulrahman Bin Faisal University', 'جامعة الإمام عبدالرحمن بن فيصل', 'امام عبدالرحمن بن فیصل یونیورسٹی'],
    ['hospital', 26.4292, 50.0902, 'King Fahad Specialist Hospital', 'مستشفى الملك فهد التخصصي', 'شاہ فہد اسپیشلسٹ ہسپتال'],
  ],
  khobar: [
    ['district', 26.2955, 50.2092, 'Al Khobar Ash Shamaliyah', 'الخبر الشمالية'],
    ['district', 26.2722, 50.1932, 'Ath Thuqbah', 'الثقبة'],
    ['district', 26.3142, 50.2052, 'Al Yarmuk', 'اليرموك'],
    ['district', 26.2102, 50.1902, 'Al Aziziyah', 'العزيزية'],
    ['mall', 26.3012, 50.1902, 'Al Rashid Mall', 'الراشد مول', 'الراشد مال'],
    ['hospital', 26.2842, 50.1982, 'King Fahd University Hospital', 'مستشفى الملك فهد الجامعي', 'شاہ فہد یونیورسٹی ہسپتال'],
  ],
  dhahran: [
    ['district', 26.3122, 50.1502, 'Ad Dawhah', 'الدوحة'],
    ['university', 26.3067, 50.1359, 'King Fahd University of Petroleum and Minerals', 'جامعة الملك فهد للبترول والمعادن', 'شاہ فہد یونیورسٹی برائے پٹرولیم و معدنیات'],
    ['mall', 26.3052, 50.1712, 'Mall of Dhahran', 'مجمع الظهران التجاري', 'مال آف ظہران'],
  ],
  qatif: [['district', 26.5602, 50.0655, 'Tarut', 'تاروت']],
  jubail: [
    ['district', 27.1142, 49.5552, 'Al Fanatir', 'الفناتير'],
    ['district', 27.0052, 49.6485, 'Al Balad', 'البلد'],
    ['industrial', 27.0582, 49.5602, 'Jubail Industrial City', 'مدينة الجبيل الصناعية', 'الجبیل انڈسٹریل سٹی'],
    ['port', 27.0422, 49.6655, 'Jubail Commercial Port', 'ميناء الجبيل التجاري', 'الجبیل تجارتی بندرگاہ'],
  ],
  hofuf: [
    ['district', 25.3642, 49.5702, 'Al Mubarraz', 'المبرز'],
    ['district', 25.3752, 49.5932, 'Ar Rifah', 'الرفعة'],
    ['university', 25.3442, 49.5992, 'King Faisal University', 'جامعة الملك فيصل', 'شاہ فیصل یونیورسٹی'],
    ['airport', 25.2853, 49.4852, 'Al Ahsa International Airport', 'مطار الأحساء الدولي', 'الاحساء بین الاقوامی ہوائی اڈہ'],
  ],
  hafar: [['district', 28.4202, 45.9602, 'Al Baladiyah', 'البلدية']],
  kharj: [
    ['district', 24.1482, 47.3052, 'As Salam', 'السلام'],
    ['university', 24.1482, 47.2702, 'Prince Sattam Bin Abdulaziz University', 'جامعة الأمير سطام بن عبدالعزيز', 'شہزادہ سطام بن عبدالعزیز یونیورسٹی'],
  ],
  buraydah: [
    ['district', 26.3342, 43.9652, 'Al Fayziyah', 'الفايزية'],
    ['district', 26.3472, 43.9402, 'Ar Rayyan', 'الريان'],
    ['university', 26.3482, 43.7682, 'Qassim University', 'جامعة القصيم', 'قصیم یونیورسٹی'],
    ['airport', 26.3028, 43.7744, 'Prince Naif Bin Abdulaziz International Airport', 'مطار الأمير نايف بن عبدالعزيز الدولي', 'شہزادہ نایف بن عبدالعزیز بین الاقوامی ہوائی اڈہ'],
    ['mall', 26.3582, 43.9512, 'Al Nakheel Plaza', 'النخيل بلازا', 'النخیل پلازا'],
  ],
  unaizah: [['district', 26.0902, 43.9852, 'Al Ashrafiyah', 'الأشرفية']],
  hail: [
    ['district', 27.5142, 41.7002, 'Al Aziziyah', 'العزيزية'],
    ['district', 27.5052, 41.7202, 'An Nuqrah', 'النقرة'],
    ['airport', 27.4379, 41.6863, 'Hail International Airport', 'مطار حائل الدولي', 'حائل بین الاقوامی ہوائی اڈہ'],
    ['university', 27.4732, 41.7002, 'University of Hail', 'جامعة حائل', 'حائل یونیورسٹی'],
  ],
  tabuk: [
    ['district', 28.3902, 36.5602, 'Al Masif', 'المصيف'],
    ['district', 28.3952, 36.5302, 'Al Muruj', 'المروج'],
    ['airport', 28.3654, 36.6189, 'Prince Sultan Bin Abdulaziz Airport', 'مطار الأمير سلطان بن عبدالعزيز', 'شہزادہ سلطان بن عبدالعزیز ہوائی اڈہ'],
    ['university', 28.3832, 36.4882, 'University of Tabuk', 'جامعة تبوك', 'تبوک یونیورسٹی'],
  ],
  duba: [['port', 27.5552, 35.5492, 'Neom Port', 'ميناء نيوم', 'نیوم بندرگاہ']],
  ula: [['landmark', 26.7917, 37.9536, 'Hegra', 'الحجر', 'الحجر']],
  yanbu: [
    ['district', 24.0972, 38.0702, 'Al Bahr', 'البحر'],
    ['industrial', 23.9902, 38.2302, 'Yanbu Industrial City', 'مدينة ينبع الصناعية', 'ینبع انڈسٹریل سٹی'],
    ['port', 24.0802, 38.0602, 'Yanbu Commercial Port', 'ميناء ينبع التجاري', 'ینبع تجارتی بندرگاہ'],
    ['airport', 24.1442, 38.0634, 'Prince Abdul Mohsin Bin Abdulaziz Airport', 'مطار الأمير عبدالمحسن بن عبدالعزيز', 'شہزادہ عبدالمحسن بن عبدالعزیز ہوائی اڈہ'],
  ],
  taif: [
    ['district', 21.2852, 40.4252, 'Shihar', 'شهار'],
    ['district', 21.3552, 40.2852, 'Al Hada', 'الهدا'],
    ['district', 21.4352, 40.4902, 'Al Hawiyah', 'الحوية'],
    ['airport', 21.483, 40.5443, 'Taif International Airport', 'مطار الطائف الدولي', 'طائف بین الاقوامی ہوائی اڈہ'],
    ['university', 21.4332, 40.4802, 'Taif University', 'جامعة الطائف', 'طائف یونیورسٹی'],
    ['park', 21.2602, 40.4082, 'Ar Ruddaf Park', 'منتزه الردف', 'الردف پارک'],
  ],
  rabigh: [
    ['port', 22.5302, 39.1052, 'King Abdullah Port', 'ميناء الملك عبدالله', 'شاہ عبداللہ بندرگاہ'],
    ['landmark', 22.4052, 39.1252, 'King Abdullah Economic City', 'مدينة الملك عبدالله الاقتصادية', 'شاہ عبداللہ اکنامک سٹی'],
    ['university', 22.3102, 39.1102, 'King Abdullah University of Science and Technology', 'جامعة الملك عبدالله للعلوم والتقنية', 'شاہ عبداللہ یونیورسٹی برائے سائنس و ٹیکنالوجی'],
  ],
  abha: [
    ['district', 18.2242, 42.5002, 'Al Manhal', 'المنهل'],
    ['district', 18.2352, 42.5302, 'Al Muwazzafin', 'الموظفين'],
    ['airport', 18.2404, 42.6566, 'Abha International Airport', 'مطار أبها الدولي', 'ابہا بین الاقوامی ہوائی اڈہ'],
    ['mall', 18.2302, 42.5602, 'Aseer Mall', 'عسير مول', 'عسیر مال'],
  ],
  khamis: [['district', 18.3102, 42.7402, 'Ar Rasras', 'الرصراص'], ['university', 18.1052, 42.7102, 'King Khalid University', 'جامعة الملك خالد', 'شاہ خالد یونیورسٹی']],
  jazan: [
    ['district', 16.8952, 42.5752, 'Ar Rawdah', 'الروضة'],
    ['port', 16.8982, 42.5552, 'Jazan Port', 'ميناء جازان', 'جازان بندرگاہ'],
    ['airport', 16.9011, 42.5858, 'King Abdullah Bin Abdulaziz Airport', 'مطار الملك عبدالله بن عبدالعزيز', 'شاہ عبداللہ بن عبدالعزیز ہوائی اڈہ'],
    ['university', 16.9662, 42.5452, 'Jazan University', 'جامعة جازان', 'جازان یونیورسٹی'],
  ],
  najran: [
    ['district', 17.5052, 44.1502, 'Al Faysaliyah', 'الفيصلية'],
    ['airport', 17.6114, 44.4192, 'Najran Airport', 'مطار نجران', 'نجران ہوائی اڈہ'],
    ['university', 17.6302, 44.5352, 'Najran University', 'جامعة نجران', 'نجران یونیورسٹی'],
  ],
  sakaka: [['district', 29.9752, 40.2002, 'Al Aziziyah', 'العزيزية'], ['university', 29.7852, 40.0452, 'Jouf University', 'جامعة الجوف', 'الجوف یونیورسٹی']],
  arar: [['airport', 30.9066, 41.1382, 'Arar Airport', 'مطار عرعر', 'عرعر ہوائی اڈہ'], ['university', 30.9852, 41.0202, 'Northern Border University', 'جامعة الحدود الشمالية', 'ناردرن بارڈر یونیورسٹی']],
  bahah: [['university', 20.1752, 41.6352, 'Al Baha University', 'جامعة الباحة', 'الباحہ یونیورسٹی']],
}

export const places: Place[] = Object.entries(placeRows).flatMap(([cityId, rows]) =>
  rows.map(([kind, lat, lng, en, ar, ur = inUrdu(ar)], index) => ({
    id: `${cityId}-${index + 1}`,
    kind,
    lat,
    lng,
    names: { en, ar, ur },
    city: cityOf(cityId),
  })),
)

const radians = Math.PI / 180

/** Air line between two points, in metres. */
export function airDistance(a: Point, b: Point): number {
  const lat = Math.sin(((b.lat - a.lat) * radians) / 2)
  const lng = Math.sin(((b.lng - a.lng) * radians) / 2)
  return 12742000 * Math.asin(Math.sqrt(lat * lat + Math.cos(a.lat * radians) * Math.cos(b.lat * radians) * lng * lng))
}

export function nearest<T extends Point>(point: Point, candidates: readonly T[]): T | undefined {
  let best: T | undefined
  let shortest = Number.POSITIVE_INFINITY
  for (const candidate of candidates) {
    const distance = airDistance(point, candidate)
    if (distance < shortest) {
      shortest = distance
      best = candidate
    }
  }
  return best
}
