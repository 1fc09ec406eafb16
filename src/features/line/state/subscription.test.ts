import { getLocks } from './subscription';

const credit = (amount: string, endTime = '2999-01-01T00:00:00Z') => ({
  balanceArray: [{ templateId: '21280', amount, endTime }],
});

test.each([
  [{ result: '0', status: '1' }, false, false],
  [{ result: '0', status: '2' }, true, false],
  [{ result: '0', status: '3' }, false, true],
  [{ result: 0 as never, status: '3' }, false, false],
  [{ result: '0', status: '2', ...credit('-100') }, false, false],
  [{ result: '0', status: '3', ...credit('-100.5') }, false, false],
  [{ result: '0', status: '2', ...credit('-0.5') }, true, false],
  [{ result: '0', status: '2', ...credit('-100', '2020-01-01T00:00:00Z') }, true, false],
  [{ result: '0', status: '2', ...credit('-100', 'soon') }, true, false],
])('%j locks the subscription: %s, the app: %s', (subscription, subscriptionDisable, disableApp) => {
  expect(getLocks(subscription)).toEqual({ subscriptionDisable, disableApp });
});
