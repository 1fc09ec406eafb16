import assert from 'node:assert/strict';
import { addToHistory, historyOf, inIraq } from '../local-backend/history';
import { journey, rightToLeft, type Phone, type Start } from './harness';
import { openAs } from './signedIn';

const MB = 1_000_000;
const NUMBER = '7701000001';

const used = (planName: string, usageQuantity: number, days: number, planType = 'LOCAL') => ({
  eventTime: inIraq(Date.now() - days * 24 * 60 * 60 * 1000),
  planName,
  planType,
  usageQuantity,
});

/** Puts a small history in the place of the usual one. */
const openWithHistory = async (phone: Phone, start?: Start) => {
  const { state } = phone.backend;
  historyOf(state.find(NUMBER)!).usage = [
    used('VOICE', 61, 0),
    used('DATA', 100.5 * MB, 0),
    used('DATA', 7 * MB, 0, 'ROAMING'),
    used('DATA', 50 * MB, 3),
    used('DATA', 1024 * MB, 10),
    used('DATA', 2048 * MB, 40),
  ];
  await openAs(phone, NUMBER, start);
  await phone.shows('homeYourBalanceTxtId');
  await phone.press('DashBoardTabRouteID');
};

const usageCalls = (phone: Phone) => phone.backend.received('/my-plan/dashboard/usage');

const total = (phone: Phone, text: string) =>
  phone.find('DashboardTotalUsageLableID').filter({ hasText: text }).waitFor();

const languages = [
  {
    start: { language: 'en' },
    voice: '1 mins 1 secs',
    totals: ['151 MB', '1.1 GB', '3.1 GB', '3.2 GB'],
    payments: [
      'Top-up, Credit card',
      '25,000 IQD',
      'Bonus',
      'Credit transferred',
      '-2,150 IQD',
      'Extra data 2GB',
    ],
  },
  {
    start: rightToLeft,
    voice: '1 دقيقة 1 ثانية',
    totals: ['151 ميكا', '1.1 كيكا', '3.1 كيكا', '3.2 كيكا'],
    payments: [
      'تعبئة، بطاقة مصرفية',
      '25,000 دينار',
      'مكافأة',
      'رصيد محوّل',
      /-2,150 دينار/,
      'إنترنت إضافي 2GB',
    ],
  },
] as const;

for (const { start, voice, totals, payments } of languages) {
  journey(`the history by day, week and month, and the payments (${start.language})`, async phone => {
    await openWithHistory(phone, start);
    await phone.sees(voice);
    await phone.press('DashboardViewDetailsButtonID');

    const [day, week, month, withRoaming] = totals;
    await total(phone, day);
    const views = phone.page.getByTestId('DashboardDetailsSelectedDataViewTypeID');
    await views.nth(1).click();
    await total(phone, week);
    await views.nth(2).click();
    await total(phone, month);
    await phone.press('DashboardDetailsSelectedDataTypeID');
    await total(phone, withRoaming);

    await phone.press('TabIosButtonID');
    for (const text of payments) await phone.sees(text);
  });
}

journey(
  'a history that is left and opened again shows the same usage, in the view that was chosen',
  async phone => {
    await openWithHistory(phone);
    const openDetails = async () => {
      await phone.press('DashboardViewDetailsButtonID');
      await phone.shows('TabIosButtonID');
    };
    await openDetails();
    await phone.page.getByTestId('DashboardDetailsSelectedDataViewTypeID').nth(2).click();
    await total(phone, '3.1 GB');

    // The answer comes when the tab has been left, and once more for the next visit.
    await phone.press('HomeTabRouteID');
    phone.backend.steer({ path: '/my-plan/dashboard/usage', delay: 600 });
    await phone.press('DashBoardTabRouteID');
    await phone.press('HomeTabRouteID');
    await phone.press('DashBoardTabRouteID');
    await phone.until(() => usageCalls(phone).every(({ status }) => status));
    await phone.sees('1 mins 1 secs');

    const calls = usageCalls(phone).length;
    await phone.comeBack();
    await phone.until(() => usageCalls(phone)[calls]?.status);
    await phone.sees('1 mins 1 secs');
    await openDetails();
    await total(phone, '3.1 GB');
  },
);

journey('an open list of payments has the top-up that was made over it', async phone => {
  await openWithHistory(phone);
  await phone.press('DashboardViewDetailsButtonID');
  await phone.page.getByTestId('TabIosButtonID').last().click();
  await phone.sees('Credit transferred');
  await phone.press('TopUpTabRouteID');
  await phone.shows('TopUpHomeScreenOption1ID');
  addToHistory(phone.backend.state.find(NUMBER)!, 'paymentEvents', {
    vendorId: 'Credit',
    currencyGrant: 7000,
  });
  await phone.back();
  await phone.sees('7,000 IQD');
});

journey('what was asked for offline comes when the connection is back', async phone => {
  await openWithHistory(phone);
  await phone.sees('1 mins 1 secs');
  await phone.press('HomeTabRouteID');
  const calls = usageCalls(phone).length;

  // The tab is pressed just before the offline dialog comes.
  await phone.goOffline();
  await phone.find('DashBoardTabRouteID').dispatchEvent('click');
  await phone.sees('No internet connection');
  await phone.page.getByTestId('DashboardNoDataHoldOnMsgID').waitFor();
  assert.equal(usageCalls(phone).length, calls);

  await phone.goOnline();
  await phone.sees('1 mins 1 secs');
  assert.equal(usageCalls(phone).length, calls + 1);
});

journey('a history that fails is not shown as empty, and can be tried again', async phone => {
  await openAs(phone, '7701000002');
  await phone.shows('homeYourBalanceTxtId');
  phone.backend.steer({ path: '/my-plan/dashboard/usage', status: 500 });
  phone.backend.steer({ path: '/my-plan/dashboard/payment', status: 500 });
  await phone.press('DashBoardTabRouteID');
  await phone.press('HistoryFailureDetailsButtonID');
  await phone.shows('DashboardNoDataAvailableMsgID');
  await phone.press('DashboardViewDetailsButtonID');
  await phone.shows('DashboardNoDataAvailableMsg2ID');
  await total(phone, '0 MB');
  await phone.press('TabIosButtonID');
  await phone.press('HistoryFailureDetailsButtonID');
  await phone.shows('DashboardNoDataAvailableMessageID');
});
