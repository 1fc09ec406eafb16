// What can be bought beside a plan. Prices are in IQD; the catalogue does not list them.
import { daysFromNow, trait } from './person';

type Words = [english: string, arabic: string, kurdish: string];

export type AddonProduct = {
  id: string;
  type: string;
  price: number;
  names: Words;
  descriptions: Words;
  terms?: Words;
  /** MB, minutes and messages. */
  grants?: { data?: number; voice?: number; sms?: number };
  /** How long it lasts: 30 days unless said. */
  days?: number;
  hours?: number;
  zones?: string[];
  isHidden?: boolean;
  externalId?: string;
};

export const CINEMA = '620';
export const FRIENDS = '630';

const extraData = (id: string, gigabytes: number, price: number): AddonProduct => ({
  id,
  type: 'Data add-on',
  price,
  names: [`Extra data ${gigabytes}GB`, `إنترنت إضافي ${gigabytes}GB`, `ئینتەرنێتی زیادە ${gigabytes}GB`],
  descriptions: [`${gigabytes}GB for a month`, `${gigabytes}GB لمدة شهر`, `${gigabytes}GB بۆ مانگێک`],
  grants: { data: gigabytes * 1024 },
});

const roaming = (
  id: string,
  names: Words,
  details: Pick<AddonProduct, 'price' | 'grants' | 'zones' | 'days'>,
) => ({
  id,
  type: 'Roam add-on',
  names,
  descriptions: [
    'Data, calls and SMS abroad',
    'إنترنت ومكالمات ورسائل في الخارج',
    'ئینتەرنێت، پەیوەندی و نامە لە دەرەوە',
  ] as Words,
  ...details,
});

const calls = (id: string, names: Words, voice: number, price: number, zones: string[]): AddonProduct => ({
  id,
  type: 'Intl add-on',
  price,
  names,
  descriptions: [`${voice} minutes`, `${voice} دقيقة`, `${voice} خولەک`],
  grants: { voice, sms: 20 },
  zones,
});

const tickets = (id: string, price: number, names: Words): AddonProduct => ({
  id,
  type: 'DIGITAL_IRAQCINEMA',
  price,
  names,
  descriptions: ['A ticket at a better price', 'تذكرة بسعر أفضل', 'بلیتێک بە نرخێکی باشتر'],
  terms: ['The code is valid for 30 days.', 'الرمز صالح لمدة 30 يوماً.', 'کۆدەکە بۆ ٣٠ ڕۆژ کار دەکات.'],
});

export const addonProducts: AddonProduct[] = [
  extraData('600', 2, 3000),
  extraData('603', 10, 12_000),
  { ...extraData('604', 50, 100), isHidden: true },
  {
    id: '483',
    type: 'Data add-on',
    price: 1500,
    names: ['Data power pass', 'باقة الإنترنت السريعة', 'پاکێجی خێرای ئینتەرنێت'],
    descriptions: ['5GB for six hours', '5GB لمدة ست ساعات', '5GB بۆ شەش کاتژمێر'],
    grants: { data: 5120 },
    hours: 6,
  },
  {
    id: '601',
    type: 'App add-on',
    price: 5000,
    names: ['Video without end', 'فيديو بلا حدود', 'ڤیدیۆی بێ سنوور'],
    descriptions: ['Watch as much as you like', 'شاهد بقدر ما تشاء', 'چەندت دەوێت ببینە'],
  },
  {
    id: '602',
    type: 'Daily add-on',
    price: 1000,
    names: ['Power pass', 'باقة اليوم', 'پاکێجی ڕۆژ'],
    descriptions: ['Data for 24 hours', 'إنترنت لمدة 24 ساعة', 'ئینتەرنێت بۆ ٢٤ کاتژمێر'],
    days: 1,
  },
  roaming('610', ['Travel in Turkey', 'السفر إلى تركيا', 'گەشت بۆ تورکیا'], {
    price: 20_000,
    grants: { data: 3072, voice: 60 },
    zones: ['Zone 1'],
  }),
  roaming('612', ['A week abroad', 'أسبوع في الخارج', 'هەفتەیەک لە دەرەوە'], {
    price: 7500,
    grants: { data: 500, voice: 15 },
    zones: ['Zone 1', 'ZONE 2', 'Zone 3'],
    days: 7,
  }),
  calls('611', ['Calls to Jordan', 'مكالمات إلى الأردن', 'پەیوەندی بۆ ئوردن'], 60, 6000, ['Zone 1']),
  calls('613', ['Calls abroad', 'مكالمات دولية', 'پەیوەندیی نێودەوڵەتی'], 30, 4000, ['Zone 1', 'Zone 2']),
  {
    id: FRIENDS,
    type: 'Cug add-on',
    price: 5000,
    names: ['Pendra', 'بندرا', 'پێندرا'],
    descriptions: [
      'Free calls to five friends',
      'مكالمات مجانية مع خمسة أصدقاء',
      'پەیوەندی بەخۆڕایی لەگەڵ پێنج هاوڕێ',
    ],
    externalId: 'PENDRA_ADDON',
  },
  tickets(CINEMA, 6000, ['Cinema ticket', 'تذكرة سينما', 'بلیتی سینەما']),
  tickets('621', 9000, [
    'Cinema ticket, best seats',
    'تذكرة سينما، أفضل المقاعد',
    'بلیتی سینەما، باشترین کورسی',
  ]),
];

export const findAddon = (id: string | number) => addonProducts.find(product => product.id === String(id));

export const isTicket = ({ type }: AddonProduct) => type === 'DIGITAL_IRAQCINEMA';

/** When an add-on that is bought now would end. */
export const cycleEndOf = ({ days = 30, hours }: AddonProduct) => daysFromNow(hours ? hours / 24 : days);

/** The add-on as somebody holds it who has just bought it. */
export const freshAddon = ({ id, grants }: AddonProduct, endsAt?: Date) => ({
  item: id,
  endsAt,
  ...Object.fromEntries(Object.entries(grants ?? {}).map(([kind, total]) => [kind, { total, left: total }])),
});

/** The tickets that somebody has bought in this month, and the coupons that the cinema has left for him. */
export const cinema = trait(() => ({ bought: 0, limit: 2, coupons: 40 }));

const inEachLanguage = (field: string, words?: Words) =>
  (words ?? []).map((Value, index) => ({ Name: ['en', 'ar', 'ku'][index] + field, Value }));

const itemOf = ({ id, type, zones, days = 30, hours, ...product }: AddonProduct) => ({
  CatalogItemId: id,
  ExternalId: product.externalId ?? `ITEM_${id}`,
  IsThresholdMet: 'true',
  TemplateAttr: {
    OfferType: type,
    ...(zones && { [type === 'Roam add-on' ? 'RoamingDataRegionList' : 'IntlVoiceRegionList']: zones }),
  },
  MetadataList: [
    ...inEachLanguage('Name', product.names),
    ...inEachLanguage('Description', product.descriptions),
    ...inEachLanguage('TandC', product.terms),
    { Name: 'OfferDisplay', Value: product.isHidden ? 'No' : 'Yes' },
  ],
  Description: product.descriptions[0],
  CyclePeriod: hours ? '1' : '2',
  CyclePeriodInterval: String(hours ?? days),
});

/** The add-ons as the product catalogue lists them. */
export const addonItems = addonProducts.filter(product => !isTicket(product)).map(itemOf);

/** The cinema tickets, which the catalogue shows to those who may have them. */
export const cinemaItems = addonProducts.filter(isTicket).map(itemOf);
