import { names, spot, type Spot } from './iraq/ground';

export type City = Spot & {
  cityId: number;
  /** The service delivers there. */
  isActive: boolean;
  /** 1 for the main cities. */
  priority: number;
  neighbourhoods: (Spot & { id: number })[];
};

const CENTRE = names('City centre|مركز المدينة|ناوەندی شار');

const city = (cityId: number, at: Spot, priority: number, districts = [{ ...at, names: CENTRE }]): City => ({
  ...at,
  cityId,
  isActive: priority > 0,
  priority: priority || 3,
  neighbourhoods: districts.map((district, index) => ({ ...district, id: cityId * 100 + index })),
});

const MAIN = 1;
const COVERED = 2;
const NOT_COVERED = 0;

/** The cities as the master data lists them. Those not covered can be voted for. */
export const cities = [
  city(1, spot('Baghdad|بغداد|بەغدا', 33.3152, 44.3661), MAIN, [
    spot('Karrada|الكرادة|کەڕادە', 33.302, 44.425),
    spot('Mansour|المنصور|مەنسور', 33.3135, 44.352),
    spot('Adhamiyah|الأعظمية|ئەعزەمیە', 33.37, 44.372),
    spot('Jadriya|الجادرية|جادریە', 33.277, 44.382),
    spot('Zayouna|زيونة|زەیونە', 33.324, 44.452),
  ]),
  city(2, spot('Basra|البصرة|بەسرە', 30.5085, 47.7804), MAIN, [
    spot('Ashar|العشار|عەشار', 30.517, 47.83),
    spot('Jubaila|الجبيلة|جوبەیلە', 30.538, 47.8),
  ]),
  city(3, spot('Erbil|أربيل|هەولێر', 36.1911, 44.0092), MAIN, [
    spot('Ainkawa|عنكاوا|عەنکاوە', 36.229, 43.994),
    spot('Bakhtiari|بختياري|بەختیاری', 36.205, 43.988),
    spot('Iskan|إسكان|ئیسکان', 36.176, 44.021),
  ]),
  city(4, spot('Sulaymaniyah|السليمانية|سلێمانی', 35.5613, 45.4309), MAIN, [
    spot('Salim|سالم|سالم', 35.559, 45.425),
    spot('Bakhtiary|بختياري|بەختیاری', 35.572, 45.402),
  ]),
  city(5, spot('Mosul|الموصل|مووسڵ', 36.3409, 43.13), MAIN, [
    spot('Zuhour|الزهور|زوهور', 36.378, 43.185),
    spot('Muthanna|المثنى|موسەننا', 36.372, 43.168),
  ]),
  city(6, spot('Najaf|النجف|نەجەف', 32.0003, 44.3354), MAIN),
  city(7, spot('Karbala|كربلاء|کەربەلا', 32.616, 44.0249), MAIN),
  city(8, spot('Kirkuk|كركوك|کەرکوک', 35.4681, 44.3922), COVERED),
  city(9, spot('Duhok|دهوك|دهۆک', 36.8679, 42.9488), COVERED),
  city(10, spot('Hillah|الحلة|حیللە', 32.4794, 44.4328), COVERED),
  city(11, spot('Nasiriyah|الناصرية|ناسریە', 31.0439, 46.2576), COVERED),
  city(12, spot('Diwaniyah|الديوانية|دیوانیە', 31.9929, 44.9255), COVERED),
  city(13, spot('Ramadi|الرمادي|ڕومادی', 33.4258, 43.2992), COVERED),
  city(14, spot('Baqubah|بعقوبة|بەعقووبە', 33.7466, 44.6437), COVERED),
  city(15, spot('Kut|الكوت|کوت', 32.5128, 45.8182), NOT_COVERED),
  city(16, spot('Amarah|العمارة|عەمارە', 31.8379, 47.1448), NOT_COVERED),
  city(17, spot('Samawah|السماوة|سەماوە', 31.3188, 45.2806), NOT_COVERED),
  city(18, spot('Tikrit|تكريت|تکریت', 34.6071, 43.6782), NOT_COVERED),
  city(19, spot('Halabja|حلبجة|هەڵەبجە', 35.1778, 45.9861), NOT_COVERED),
];
