type Names = { en: string; ar: string; ku: string };

export type City = {
  cityId: number;
  names: Names;
  /** The service delivers there. */
  isActive: boolean;
  /** 1 for the main cities. */
  priority: number;
  neighbourhoods: Names[];
};

const names = (text: string): Names => {
  const [en, ar, ku] = text.split('|');
  return { en, ar, ku };
};

const centre = 'City centre|مركز المدينة|ناوەندی شار';

const city = (cityId: number, text: string, priority: number, neighbourhoods: string[] = []): City => ({
  cityId,
  names: names(text),
  isActive: priority > 0,
  priority: priority || 3,
  neighbourhoods: (neighbourhoods.length ? neighbourhoods : [centre]).map(names),
});

const MAIN = 1;
const COVERED = 2;
const NOT_COVERED = 0;

/** The cities as the master data lists them. Those not covered can be voted for. */
export const cities = [
  city(1, 'Baghdad|بغداد|بەغدا', MAIN, [
    'Karrada|الكرادة|کەڕادە',
    'Mansour|المنصور|مەنسور',
    'Adhamiyah|الأعظمية|ئەعزەمیە',
    'Jadriya|الجادرية|جادریە',
    'Zayouna|زيونة|زەیونە',
  ]),
  city(2, 'Basra|البصرة|بەسرە', MAIN, ['Ashar|العشار|عەشار', 'Jubaila|الجبيلة|جوبەیلە']),
  city(3, 'Erbil|أربيل|هەولێر', MAIN, [
    'Ainkawa|عنكاوا|عەنکاوە',
    'Bakhtiari|بختياري|بەختیاری',
    'Iskan|إسكان|ئیسکان',
  ]),
  city(4, 'Sulaymaniyah|السليمانية|سلێمانی', MAIN, ['Salim|سالم|سالم', 'Bakhtiary|بختياري|بەختیاری']),
  city(5, 'Mosul|الموصل|مووسڵ', MAIN, ['Zuhour|الزهور|زوهور', 'Muthanna|المثنى|موسەننا']),
  city(6, 'Najaf|النجف|نەجەف', MAIN),
  city(7, 'Karbala|كربلاء|کەربەلا', MAIN),
  city(8, 'Kirkuk|كركوك|کەرکوک', COVERED),
  city(9, 'Duhok|دهوك|دهۆک', COVERED),
  city(10, 'Hillah|الحلة|حیللە', COVERED),
  city(11, 'Nasiriyah|الناصرية|ناسریە', COVERED),
  city(12, 'Diwaniyah|الديوانية|دیوانیە', COVERED),
  city(13, 'Ramadi|الرمادي|ڕومادی', COVERED),
  city(14, 'Baqubah|بعقوبة|بەعقووبە', COVERED),
  city(15, 'Kut|الكوت|کوت', NOT_COVERED),
  city(16, 'Amarah|العمارة|عەمارە', NOT_COVERED),
  city(17, 'Samawah|السماوة|سەماوە', NOT_COVERED),
  city(18, 'Tikrit|تكريت|تکریت', NOT_COVERED),
  city(19, 'Halabja|حلبجة|هەڵەبجە', NOT_COVERED),
];
