import { withDelivery } from '../deliveries';
import { newcomer } from '../newcomers';
import { atStep } from '../orderWalk';
import { daysFromNow, plan, subscriber } from '../person';

export const people = () => [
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
  newcomer(
    '7701000008',
    'Ali Karim Sabah Latif',
    'an order under way: the SIM is being delivered',
    {
      stage: 'ORDER_TRACKING',
    },
    atStep('OUT_FOR_DELIVERY'),
  ),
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
  subscriber(
    '7701000028',
    'Sirwan Azad Twana Rahim',
    'a SIM swap: the new card is on its way',
    {
      activationStatus: 'SIM_SWAP',
      kyc: { kyc1Status: 'ACCEPTED', requestType: 'SIM_SWAP' },
      order: { orderNumber: 'SWAP-28' },
    },
    withDelivery({ orderType: 'SIM_SWAP' }, ' # SIM_SWAP # SWAP-28'),
    atStep('PENDING'),
  ),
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
