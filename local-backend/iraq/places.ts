import { cities } from '../cities';
import { addressAt } from './addresses';
import { nearest, spot, toCell, toPoint, type Language, type Point, type Spot } from './ground';

export const landmarks = [
  spot('Al Zawraa Park|متنزه الزوراء|پارکی زەورا', 33.3142, 44.3722),
  spot('Baghdad Tower|برج بغداد|تاوەری بەغدا', 33.3118, 44.3628),
  spot('Central Station|المحطة العالمية|وێستگەی ناوەندی', 33.3245, 44.3745),
  spot('Iraq Museum|المتحف العراقي|مۆزەخانەی عێراق', 33.3283, 44.3795),
  spot('Tahrir Square|ساحة التحرير|گۆڕەپانی تەحریر', 33.3281, 44.4085),
  spot('University of Baghdad|جامعة بغداد|زانکۆی بەغدا', 33.2728, 44.3789),
  spot('Al Shaab Stadium|ملعب الشعب|یاریگای شەعب', 33.3249, 44.4355),
  spot('Yarmouk Hospital|مستشفى اليرموك|نەخۆشخانەی یەرمووک', 33.2935, 44.3506),
  spot('Basra Corniche|كورنيش البصرة|کۆڕنیشی بەسرە', 30.5153, 47.8412),
  spot('Erbil Citadel|قلعة أربيل|قەڵای هەولێر', 36.1925, 44.0105),
  spot('Azadi Park|متنزه آزادي|پارکی ئازادی', 35.5655, 45.4318),
  spot('University of Mosul|جامعة الموصل|زانکۆی مووسڵ', 36.3775, 43.1445),
  spot('Kirkuk Citadel|قلعة كركوك|قەڵای کەرکوک', 35.4697, 44.3958),
  spot('Kut Barrage|سدة الكوت|بەنداوی کوت', 32.5035, 45.8205),
];

/** The street corner south-west of a point. */
const cornerBy = (point: Point) => {
  const { column, row } = toCell(point);
  return toPoint({ column: Math.floor(column) - 0.85, row: Math.floor(row) - 0.92 });
};

/** One in each district of a covered city. */
export const stores = cities
  .filter(({ isActive }) => isActive)
  .flatMap(({ cityId, names: city, neighbourhoods }) =>
    neighbourhoods.map(district => {
      const { en, ar, ku } = neighbourhoods.length > 1 ? district.names : city;
      const names = { en: `Tazu ${en}`, ar: `تازو ${ar}`, ku: `تازو ${ku}` };
      return { id: 1000 + district.id, cityId, neighbourhoodId: district.id, names, ...cornerBy(district) };
    }),
  );

export type Store = (typeof stores)[number];

/** The store whose couriers serve a point. */
export const storeFor = (point: Point) => nearest(stores, point);

const days = {
  en: ['Sat - Thu', 'Fri'],
  ar: ['السبت - الخميس', 'الجمعة'],
  ku: ['شەممە - پێنجشەممە', 'هەینی'],
};

/** A store as the list for pickups shows it. */
export const storeRecord = (store: Store, language: Language) => ({
  id: store.id,
  name: store.names[language],
  address: addressAt(store, language).formatted_address,
  timings: { [days[language][0]]: '09:00 - 21:00', [days[language][1]]: '14:00 - 21:00' },
  storePhoneNumber: `0770999${store.id}`,
});

export const districts = cities.flatMap(({ neighbourhoods }) =>
  neighbourhoods.length > 1 ? neighbourhoods : [],
);
const places: Spot[] = [...cities, ...districts, ...landmarks, ...stores];

const MOST_SUGGESTIONS = 5;

const describe = (place: Spot, language: Language) => {
  const [, ...around] = addressAt(place, language).formatted_address.split(', ');
  const name = place.names[language];
  return [name, ...around.slice(around.indexOf(name) + 1)].join(', ');
};

/** Finds a name in any language, and answers in the one that is asked for. */
export const suggestPlaces = (input: string, language: Language) =>
  places
    .filter(({ names }) =>
      Object.values(names).some(name => name.toLowerCase().includes(input.toLowerCase())),
    )
    .slice(0, MOST_SUGGESTIONS)
    .map(place => ({ place_id: `place-${places.indexOf(place)}`, description: describe(place, language) }));

export const placeWithId = (id: string): Spot | undefined => places[Number(id.replace('place-', ''))];
