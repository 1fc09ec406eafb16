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
    balance: 40_000,
  }),
  subscriber('7701000003', 'Layla Nuri Jamal Aziz', 'a plan that ran out: the days of grace', {
    plan: plan('2', {
      status: 'grace',
      boughtAt: daysFromNow(-32),
      endsAt: daysFromNow(-2),
      left: { data: 0, voice: 0, sms: 0 },
    }),
    balance: 750,
  }),
  subscriber('7701000004', 'Hassan Majid Fadil Rashid', 'a barred line', { line: 'barred' }),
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
];
