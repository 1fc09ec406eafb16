import { refuse } from './answers';
import type { Cart } from './carts';
import type { State } from './state';

/** One subscriber or newcomer, as all services know him. What only one feature needs is a `trait`. */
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
  /** Empty until there is an account: only then can somebody sign in, or be found by number or address. */
  registration: '' | 'OTP_VERIFIED' | 'ACTIVATED';
  activationStatus: string;
  /** Proves that a newcomer's request comes from the phone that chose the number. */
  userContextHash: string;
  /** What the charging system says of the line. */
  line: 'active' | 'barred' | 'closed';
  /** In IQD. Services move both through the book. */
  balance: number;
  bonus: number;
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
  friends: { active: boolean; availableTokens: number; members: Member[] };
  kyc: Record<string, unknown> | null;
  cart: Cart | null;
  /** The SIM comes by courier or is picked up in a store; the other one is null. */
  delivery: Record<string, any> | null;
  pickup: Record<string, any> | null;
  /** The last order for a SIM, which may be long over. */
  order: { orderNumber: string } | null;
  /** How many calls, messages and downloads the last three months had; above 1000 also as many payments. */
  usageRecords: number;
  /** How far the new-line journey has come. All of it goes into the answer about the session. */
  journey: { currentStage?: string; journeyType?: string; deliveryType?: string; [field: string]: unknown };
  failedSignIns: number;
  /** Milliseconds since the epoch. */
  lastFailure: number;
};

/** The name is URI-encoded, the image Base64. */
export type Member = { msisdn: string; name: string; status?: string; image?: string; avatarId?: string };

export type Plan = {
  /** One of `catalogue.ts`. */
  combinationId: string;
  status: 'active' | 'grace' | 'inactive';
  boughtAt: Date;
  endsAt: Date;
  /** What is left of the allowances, 0 to 1. */
  left: { data: number; voice: number; sms: number };
  /** The plan ends instead of renewing itself. */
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

export const plan = (combinationId: string, changes: Partial<Plan> = {}): Plan => ({
  combinationId,
  status: 'active',
  boughtAt: daysFromNow(-12),
  endsAt: daysFromNow(18),
  left: { data: 0.6, voice: 0.75, sms: 0.9 },
  ...changes,
});

/** A plan of the catalogue that begins now. */
export const freshPlan = ({ combinationId, duration }: { combinationId: string; duration: string }) =>
  plan(combinationId, {
    boughtAt: new Date(),
    endsAt: daysFromNow(Number(duration)),
    left: { data: 1, voice: 1, sms: 1 },
    ends: duration === '90',
  });

/** Somebody of whom nothing is known but an id. */
export const stranger = (user: string): Person => ({
  shows: '',
  user,
  emailId: '',
  phoneNo: '',
  password: '',
  loginProvider: '',
  firstName: '',
  name2: '',
  name3: '',
  lastName: '',
  dob: '',
  languageCode: '',
  externalID: '',
  registration: '',
  activationStatus: '',
  userContextHash: '',
  line: 'active',
  balance: 0,
  bonus: 0,
  plan: null,
  endedPlans: [],
  addons: [],
  boosters: {},
  promotions: [],
  friends: { active: false, availableTokens: 0, members: [] },
  kyc: null,
  cart: null,
  delivery: null,
  pickup: null,
  order: null,
  usageRecords: 0,
  journey: {},
  failedSignIns: 0,
  lastFailure: 0,
});

export type Name = `${string} ${string} ${string} ${string}`;

export const PASSWORD = 'Tazu2024';

export const hasFormOfPassword = (password: string) => /^(?=.*[A-Z])(?=.*\d).{8,}$/.test(password);

/** What a person has once the account is made. */
export const account = (phoneNo: string, name: Name): Partial<Person> => {
  const [firstName, name2, name3, lastName] = name.split(' ');
  // Beyond the first block first names repeat.
  const mailbox = phoneNo.startsWith('77010000') ? firstName : firstName + phoneNo.slice(-4);
  return {
    emailId: `${mailbox}@example.com`.toLowerCase(),
    password: PASSWORD,
    firstName,
    name2,
    name3,
    lastName,
    dob: '14/03/1995',
    externalID: `customer-${phoneNo}`,
    registration: 'OTP_VERIFIED',
  };
};

/** How somebody differs from the usual: some fields, or a step such as a trait's `of`. */
export type Difference = Partial<Person> | ((person: Person, state: State) => unknown);

/** Somebody who is still to be entered, by `state.add`. */
export type Seed = { user: string; differences: Difference[] };

/** Somebody with an active line, a plan and some money. */
export const subscriber = (
  phoneNo: string,
  name: Name,
  shows: string,
  ...differences: Difference[]
): Seed => ({
  user: `user-${phoneNo}`,
  differences: [
    {
      ...account(phoneNo, name),
      shows,
      phoneNo,
      registration: 'ACTIVATED',
      activationStatus: 'ACTIVATED',
      balance: 12_500,
      plan: plan('2'),
      friends: { active: true, availableTokens: 3, members: [{ msisdn: '7701000005', name: 'Nour' }] },
      kyc: { kyc1Status: 'ACCEPTED', kyc2Status: 'ACCEPTED' },
      usageRecords: 360,
      order: { orderNumber: phoneNo.slice(-6) },
    },
    ...differences,
  ],
});

/**
 * What one feature keeps for each person:
 *
 *     export const wallet = trait(() => ({ cards: [] as Card[] }));
 *     wallet(me).cards.push(card);
 *     subscriber('7701000601', 'Aya Adil Amir Ali', 'a saved card', wallet.of({ cards: [card] }));
 */
export const trait = <Kept extends object>(create: (person: Person) => Kept) => {
  const kept = new WeakMap<Person, Kept>();
  const read = (person: Person) => {
    if (!kept.has(person)) kept.set(person, create(person));
    return kept.get(person)!;
  };
  return Object.assign(read, {
    of: (changes: Partial<Kept>) => (person: Person) => Object.assign(read(person), changes),
  });
};

/** Refuses a call that names anybody but the caller, by whichever of his ids. */
export const mine = (id: string, me: Person) =>
  [me.user, me.phoneNo, me.emailId, me.externalID].includes(id) || refuse(403, `"${id}" is somebody else`);
