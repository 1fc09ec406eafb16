// What can be bought beside a plan, as the product catalogue lists it.

type Names = [english: string, arabic: string, kurdish: string];

const words = (names: Names, descriptions: Names) =>
  ['en', 'ar', 'ku'].flatMap((language, index) => [
    { Name: `${language}Name`, Value: names[index] },
    { Name: `${language}Description`, Value: descriptions[index] },
  ]);

type Cycle = { CyclePeriod: string; CyclePeriodInterval: string };
const month: Cycle = { CyclePeriod: '2', CyclePeriodInterval: '30' };

const item = (
  CatalogItemId: string,
  OfferType: string,
  names: Names,
  descriptions: Names,
  cycle = month,
) => ({
  CatalogItemId,
  ExternalId: `ITEM_${CatalogItemId}`,
  IsThresholdMet: 'true',
  TemplateAttr: { OfferType },
  MetadataList: [...words(names, descriptions), { Name: 'OfferDisplay', Value: 'Yes' }],
  Description: descriptions[0],
  ...cycle,
});

export const CINEMA = '620';
export const FRIENDS = '630';

export const addonItems = [
  item(
    '600',
    'Data add-on',
    ['Extra data 2GB', 'إنترنت إضافي 2GB', 'ئینتەرنێتی زیادە 2GB'],
    ['2GB for a month', '2GB لمدة شهر', '2GB بۆ مانگێک'],
  ),
  item(
    '601',
    'App add-on',
    ['Video without end', 'فيديو بلا حدود', 'ڤیدیۆی بێ سنوور'],
    ['Watch as much as you like', 'شاهد بقدر ما تشاء', 'چەندت دەوێت ببینە'],
  ),
  item(
    '602',
    'Daily add-on',
    ['Power pass', 'باقة اليوم', 'پاکێجی ڕۆژ'],
    ['Data for 24 hours', 'إنترنت لمدة 24 ساعة', 'ئینتەرنێت بۆ ٢٤ کاتژمێر'],
    { CyclePeriod: '2', CyclePeriodInterval: '1' },
  ),
  item(
    '610',
    'Roam add-on',
    ['Travel in Turkey', 'السفر إلى تركيا', 'گەشت بۆ تورکیا'],
    [
      'Data, calls and SMS abroad',
      'إنترنت ومكالمات ورسائل في الخارج',
      'ئینتەرنێت، پەیوەندی و نامە لە دەرەوە',
    ],
  ),
  item(
    '611',
    'Intl add-on',
    ['Calls to Jordan', 'مكالمات إلى الأردن', 'پەیوەندی بۆ ئوردن'],
    ['60 minutes', '60 دقيقة', '٦٠ خولەک'],
  ),
  {
    ...item(
      FRIENDS,
      'Cug add-on',
      ['Pendra', 'بيندرا', 'پێندرا'],
      ['Free calls to five friends', 'مكالمات مجانية مع خمسة أصدقاء', 'پەیوەندی بەخۆڕایی لەگەڵ پێنج هاوڕێ'],
    ),
    ExternalId: 'PENDRA_ADDON',
  },
];

/** Shown to those who may have it. */
export const cinemaItem = item(
  CINEMA,
  'DIGITAL_IRAQCINEMA',
  ['Cinema ticket', 'تذكرة سينما', 'بلیتی سینەما'],
  ['A ticket at a better price', 'تذكرة بسعر أفضل', 'بلیتێک بە نرخێکی باشتر'],
);
