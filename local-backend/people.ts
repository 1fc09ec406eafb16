/** One subscriber or newcomer. A service that needs more of a person adds the field here. */
export type Person = {
  /** What signing in with this number shows: a line of the table that `npm start` prints. */
  shows: string;
  /** The user id. */
  user: string;
  emailId: string;
  /** Ten digits, without the leading 0; empty until a newcomer has chosen a number. */
  phoneNo: string;
  /** Empty for an account made through a provider. */
  password: string;
  loginProvider: '' | 'google' | 'facebook' | 'apple';
  firstName: string;
  name2: string;
  name3: string;
  lastName: string;
  /** DD/MM/YYYY */
  dob: string;
  /** Empty until the app tells it. The app switches to a language that stands here. */
  languageCode: '' | 'en' | 'ar' | 'ku';
  externalID: string;
  activationStatus: string;
  /** What the charging system says of the line. */
  line: 'active' | 'barred' | 'closed';
  /** In IQD. */
  balance: number;
  plan: Plan | null;
  /** What ended before: the newest first. */
  endedPlans: { combinationId: string; renewed?: boolean }[];
  addons: Addon[];
  boosters: { data?: Allowance; voice?: Allowance; sms?: Allowance };
  /** What the home screen advertises. Whoever is offered no apps has chosen them. */
  promotions: ('apps' | 'cinema' | 'friends' | 'game' | 'rewards')[];
  /** The partner apps in use; of a plan's own ones as many as it allows, unless they are still to be chosen. */
  activeOffers?: string[];
  /** The friends-and-family group. */
  friends: { active: boolean; availableTokens: number; members: { msisdn: string; name: string }[] };
  kyc: Record<string, unknown> | null;
  delivery: Record<string, unknown> | null;
  order: { orderNumber: string } | null;
  /** How many calls, messages and downloads the last three months had; above 1000 also as many payments. */
  usageRecords: number;
  /** The new-line journey as the onboarding service keeps it, `userDetails` excepted. */
  journey: Record<string, any>;
  failedSignIns: number;
  /** Milliseconds since the epoch. */
  lastFailure: number;
};

export type Plan = {
  /** One of `catalogue.ts`. */
  combinationId: string;
  status: 'active' | 'grace' | 'inactive';
  boughtAt: Date;
  endsAt: Date;
  /** What is left of the allowances, 0 to 1. */
  left: { data: number; voice: number; sms: number };
  /** It ends instead of renewing itself. */
  ends?: boolean;
};

/** Data in MB, voice in minutes. */
export type Allowance = { total: number; left: number };

export type Addon = {
  /** One of `addons.ts`. */
  item: string;
  /** Absent: it renews itself. */
  endsAt?: Date;
  data?: Allowance;
  voice?: Allowance;
  sms?: Allowance;
};

export const daysFromNow = (days: number) => new Date(Date.now() + days * 24 * 60 * 60 * 1000);

const plan = (combinationId: string, changes: Partial<Plan> = {}): Plan => ({
  combinationId,
  status: 'active',
  boughtAt: daysFromNow(-12),
  endsAt: daysFromNow(18),
  left: { data: 0.6, voice: 0.75, sms: 0.9 },
  ...changes,
});

type Name = `${string} ${string} ${string} ${string}`;

const subscriber = (phoneNo: string, name: Name, shows: string, changes: Partial<Person> = {}): Person => {
  const [firstName, name2, name3, lastName] = name.split(' ');
  return {
    shows,
    user: `user-${phoneNo}`,
    emailId: `${firstName}@example.com`.toLowerCase(),
    phoneNo,
    password: 'Tazu2024',
    loginProvider: '',
    firstName,
    name2,
    name3,
    lastName,
    dob: '14/03/1995',
    languageCode: '',
    externalID: `customer-${phoneNo}`,
    activationStatus: 'ACTIVATED',
    line: 'active',
    balance: 12_500,
    plan: plan('2'),
    endedPlans: [],
    addons: [],
    boosters: {},
    promotions: [],
    friends: { active: true, availableTokens: 3, members: [{ msisdn: '7701000005', name: 'Nour' }] },
    kyc: { kyc1Status: 'ACCEPTED', kyc2Status: 'ACCEPTED' },
    delivery: null,
    order: null,
    usageRecords: 360,
    journey: {},
    failedSignIns: 0,
    lastFailure: 0,
    ...changes,
  };
};

const newcomer = (phoneNo: string, name: Name, shows: string, journey: Person['journey']) =>
  subscriber(phoneNo, name, shows, { activationStatus: '', balance: 0, plan: null, journey });

export const createPeople = (): Person[] => [
  subscriber('7701000001', 'Sara Ali Hassan Karim', 'an active plan, well used'),
  subscriber('7701000002', 'Omar Yusuf Ahmed Salih', 'no plan yet, money enough for one', {
    plan: null,
    usageRecords: 0,
    balance: 40_000,
  }),
  subscriber('7701000003', 'Layla Nuri Jamal Aziz', 'a plan that ran out: the days of grace', {
    plan: plan('2', {
      status: 'grace',
      boughtAt: daysFromNow(-32),
      endsAt: daysFromNow(-2),
      left: { data: 0, voice: 0, sms: 0 },
    }),
    endedPlans: [{ combinationId: '2' }],
    balance: 750,
  }),
  subscriber('7701000004', 'Hassan Majid Fadil Rashid', 'a line that the charging system has disabled', {
    line: 'barred',
  }),
  subscriber('7701000005', 'Nour Samir Adel Hamid', 'unlimited data', { plan: plan('7'), balance: 60_000 }),
  subscriber('7701000006', 'Dilan Azad Rebin Kamal', 'nearly nothing left, and an empty balance', {
    plan: plan('1', { left: { data: 0.03, voice: 0.02, sms: 0.05 }, endsAt: daysFromNow(1) }),
    balance: 0,
  }),
  subscriber('7701000007', 'Zainab Tariq Munir Jabbar', 'a number moved over from Kivo', {
    journey: { journeyType: 'KIVO_MNP', orderType: 'KIVO_MNP' },
  }),
  newcomer('7701000008', 'Ali Karim Sabah Latif', 'an order under way: the SIM is being delivered', {
    currentStage: 'ORDER_TRACKING',
    journeyType: 'JOIN_QELO',
  }),
  subscriber('7701000009', 'Rana Wissam Basil Najim', 'an account made with Google', {
    password: '',
    loginProvider: 'google',
  }),
  subscriber('7701000010', 'Hiwa Soran Karwan Amin', 'an account made with Facebook', {
    password: '',
    loginProvider: 'facebook',
  }),
  subscriber('7701000011', 'Maryam Saad Yasin Hadi', 'an account made with Apple', {
    password: '',
    loginProvider: 'apple',
  }),
  subscriber(
    '7701000021',
    'Karwan Hemin Diyar Sabir',
    'a closed line: everything but the way out is locked',
    {
      line: 'closed',
    },
  ),
  subscriber(
    '7701000022',
    'Huda Salim Anwar Mahdi',
    'refused documents: the identity check has barred the line',
    {
      kyc: {
        kyc1Status: 'ACCEPTED',
        kyc2Status: 'REJECTED',
        kyc2RejectionReason: { docStatus: 'REJECTED', rejectionReason: 'PRJ_FAKE_DOCUMENT' },
      },
    },
  ),
  subscriber('7701000023', 'Bashar Qasim Nabil Othman', 'a plan of three months, just begun', {
    plan: plan('104', { boughtAt: daysFromNow(-2), endsAt: daysFromNow(88), ends: true }),
  }),
  subscriber('7701000024', 'Shirin Dara Zana Faraj', 'the weekly trial', {
    plan: plan('900', { boughtAt: daysFromNow(-3), endsAt: daysFromNow(4), ends: true }),
  }),
  subscriber('7701000025', 'Yousif Haider Jasim Nasser', 'add-ons, boosters and apps of every kind', {
    plan: plan('4'),
    balance: 33_250,
    addons: [
      { item: '600', endsAt: daysFromNow(2.2), data: { total: 2048, left: 1536 } },
      { item: '601' },
      { item: '602', endsAt: daysFromNow(0.06) },
      {
        item: '610',
        endsAt: daysFromNow(12),
        data: { total: 1024, left: 300 },
        voice: { total: 60, left: 30.5 },
        sms: { total: 50, left: 50 },
      },
      { item: '611', endsAt: daysFromNow(20), voice: { total: 60, left: 12 } },
    ],
    boosters: {
      data: { total: 2048, left: 700 },
      voice: { total: 60, left: 12.5 },
      sms: { total: 50, left: 20 },
    },
  }),
  subscriber(
    '7701000026',
    'Rezan Shwan Bakhtiar Hama',
    'a plan of three months that has ended, money enough',
    {
      plan: null,
      endedPlans: [{ combinationId: '104' }],
      balance: 90_000,
    },
  ),
  subscriber(
    '7701000027',
    'Amal Kadhim Faisal Abbas',
    'every invitation: apps, cinema, friends, game and rewards',
    {
      plan: plan('4'),
      promotions: ['apps', 'cinema', 'friends', 'game', 'rewards'],
      friends: { active: false, availableTokens: 0, members: [] },
    },
  ),
  subscriber('7701000028', 'Sirwan Azad Twana Rahim', 'a SIM swap: the new card is on its way', {
    activationStatus: 'SIM_SWAP',
    kyc: { kyc1Status: 'ACCEPTED', requestType: 'SIM_SWAP' },
    order: { orderNumber: 'SWAP-28' },
    delivery: {
      status: 'ASSIGNED',
      orderType: 'SIM_SWAP',
      vendorAddressId: 'address-28',
      merchantOrderId: 'SWAP-28',
    },
  }),
  subscriber('7701000029', 'Dunya Ghazi Raed Hashim', 'documents under review', {
    kyc: {
      kyc1Status: 'ACCEPTED',
      kyc2Status: 'INPROGRESS',
      kyc2RejectionReason: { docStatus: 'DOCUMENT', rejectionReason: 'PRJ_OLD_VISA' },
    },
  }),
  subscriber('7701000030', 'Hemn Omed Aram Salar', 'the friends add-on, just bought', {
    friends: { active: true, availableTokens: 5, members: [] },
  }),
  subscriber(
    '7701000031',
    'Tara Rebaz Hardi Aso',
    'a long history: 3,000 records of usage, and of payments',
    {
      usageRecords: 3000,
    },
  ),
];
