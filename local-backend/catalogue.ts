// What the operator sells, as the product catalogue lists it. Amounts are in IQD.

/** The item that every plan is a combination of. */
export const MAIN_PLAN = '480';

type Combination = {
  combinationId: string;
  /** GB; -1 is unlimited, -2 unlimited plus. */
  data: string;
  /** Minutes. */
  voice: string;
  sms: string;
  price: string;
  /** Days. */
  duration: string;
  longTermPlanDiscount?: number;
  suggested: '0' | '1';
  display: '0' | '1';
  offers: { groupId: number; catalogItemIds: string[]; maxOfferAllowed: number }[];
};

const SOCIAL = 8;
const FUN = 9;
const EXTRAS = 10;

const offersFor = (price: number): Combination['offers'] => [
  {
    groupId: SOCIAL,
    catalogItemIds: ['574', '575', '576', '577', '578'],
    maxOfferAllowed: price < 15_000 ? 1 : 2,
  },
  { groupId: FUN, catalogItemIds: ['580', '581', '582', '583'], maxOfferAllowed: price < 15_000 ? 0 : 1 },
  { groupId: EXTRAS, catalogItemIds: ['001'], maxOfferAllowed: price < 20_000 ? 0 : 1 },
];

const SUGGESTED = ['1', '2', '4', '7'];
const HIDDEN = '10';

// id, data, voice, price
const monthlyPlans: [string, string, string, number][] = [
  ['1', '5', '100', 10_000],
  ['2', '15', '300', 15_000],
  ['3', '15', '600', 18_000],
  ['4', '30', '600', 25_000],
  ['5', '30', '1000', 28_000],
  ['6', '60', '1000', 35_000],
  ['7', '-1', '1000', 45_000],
  ['8', '-2', '3000', 60_000],
  ['9', '-1', '2000', 50_000],
  [HIDDEN, '10', '200', 12_000],
];

export const monthly: Combination[] = monthlyPlans.map(([combinationId, data, voice, price]) => ({
  combinationId,
  data,
  voice,
  sms: '100',
  price: String(price),
  duration: '30',
  suggested: SUGGESTED.includes(combinationId) ? '1' : '0',
  display: combinationId === HIDDEN ? '0' : '1',
  offers: offersFor(price),
}));

/** The plans of three months. Their `price` is that of one month. */
export const threeMonths: Combination[] = monthly
  .filter(({ data }) => Number(data) > 5)
  .map(plan => ({
    ...plan,
    combinationId: String(100 + Number(plan.combinationId)),
    duration: '90',
    longTermPlanDiscount: Number(plan.price) * 0.4,
  }));

export const weeklyTrial: Combination = {
  combinationId: '900',
  data: '2',
  voice: '30',
  sms: '20',
  price: '3000',
  duration: '7',
  suggested: '0',
  display: '1',
  offers: [],
};

export const findPlan = (combinationId: string) =>
  [...monthly, ...threeMonths, weeklyTrial].find(plan => plan.combinationId === combinationId);

type Names = [english: string, arabic: string, kurdish: string];

const names = (field: string, [english, arabic, kurdish]: Names) => ({
  [`${field}En`]: english,
  [`${field}Ar`]: arabic,
  [`${field}Ku`]: kurdish,
});

const offer = (catalogItemId: string, picture: string, name: Names) => ({
  catalogItemId,
  active: true,
  preActivated: false,
  metaData: {
    ...names('name', name),
    ...names('heading', [`Free ${name[0]}`, `${name[1]} مجاناً`, `${name[2]} بەخۆڕایی`]),
    ...names('desc', [
      `Use ${name[0]} as much as you like: it takes nothing from your data.`,
      `استخدم ${name[1]} بقدر ما تشاء دون أن ينقص من الإنترنت الخاص بك.`,
      `${name[2]} چەندت دەوێت بەکاربهێنە، لە ئینتەرنێتەکەت کەم ناکاتەوە.`,
    ]),
  },
  imagePath: {
    activeImg: `${picture}-active`,
    inactiveImg: `${picture}-inactive`,
    descImg: `${picture}-active`,
  },
});

const group = (name: Names, description: Names, offers: ReturnType<typeof offer>[]) => ({
  metaData: { ...names('name', name), ...names('desc', description) },
  offers,
});

export const bundleOffers = {
  [SOCIAL]: group(
    ['Social apps', 'تطبيقات التواصل', 'ئەپەکانی پەیوەندی'],
    ['Stay in touch for free', 'ابقَ على تواصل مجاناً', 'بەخۆڕایی لە پەیوەندیدا بە'],
    [
      offer('574', 'whatsapp', ['WhatsApp', 'واتساب', 'واتسئاپ']),
      offer('575', 'facebook', ['Facebook', 'فيسبوك', 'فەیسبووک']),
      offer('576', 'instagram', ['Instagram', 'إنستغرام', 'ئینستاگرام']),
      offer('577', 'tiktok', ['TikTok', 'تيك توك', 'تیک تۆک']),
      { ...offer('578', 'telegram', ['Telegram', 'تيليغرام', 'تێلیگرام']), preActivated: true },
    ],
  ),
  [FUN]: group(
    ['Music and films', 'موسيقى وأفلام', 'مۆسیقا و فیلم'],
    ['Listen and watch for free', 'استمع وشاهد مجاناً', 'بەخۆڕایی گوێ بگرە و ببینە'],
    [
      offer('580', 'youtube', ['YouTube', 'يوتيوب', 'یوتیوب']),
      offer('581', 'anghami', ['Anghami', 'أنغامي', 'ئەنغامی']),
      offer('582', 'shahid', ['Shahid', 'شاهد', 'شاهید']),
      { ...offer('583', 'spotify', ['Spotify', 'سبوتيفاي', 'سپۆتیفای']), active: false },
    ],
  ),
  [EXTRAS]: group(
    ['Extras', 'إضافات', 'زیادە'],
    ['A gift every month', 'هدية كل شهر', 'هەموو مانگێک دیارییەک'],
    [offer('001', 'voucher', ['Gift voucher', 'قسيمة هدية', 'پسوولەی دیاری'])],
  ),
};

const UNLIMITED_GB: Record<string, number> = { '-1': 10_000, '-2': 12_000 };

/** A combination's data as the charging system counts it. */
export const megabytesOf = (data: string) => (UNLIMITED_GB[data] ?? Number(data)) * 1024;
