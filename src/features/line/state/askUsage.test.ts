import { buyAddons } from '@/features/addons/state/addonOrder';
import { buyBooster } from '@/features/plans/state/booster';
import { downgradePlan } from '@/features/plans/state/downgrade';
import { changeNextMonth } from '@/features/plans/state/nextMonth';
import {
  autoRenewalOrder,
  boosterOrder,
  downgradeOrder,
  NEVER as endTime,
  nextMonthOrder,
} from '@/features/plans/state/orderBodies';
import { dataGiftBody } from '@/features/topUp/state/giftBodies';
import { sendDataGift } from '@/features/topUp/state/transfers';
import { DIGITAL_IRAQCINEMA } from '@/services/constants/products';
import { setUserTokens } from '@/services/identity/tokens';
import { dispatchAction } from '@/services/state/handle';
import { actionSignOut } from '@/services/state/signOut';
import { servers, tokensFor } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { isUnconfirmed } from './askUsage';

const usageWith = (...items: string[]) => ({
  availableAmount: 9000,
  combinationId: '2',
  plan: { planDetails: items.map(parentCatalogItemId => ({ parentCatalogItemId, total: 1024 })) },
});
const same = usageWith('600');
const charged = (usage: object) => ({ ...usage, availableAmount: 7000 });

const buy = (offerType?: string) => {
  const OfferRequestArray = [{ CatalogItemId: 600 }, { CatalogItemId: 601, offerType }];
  return buyAddons({ request: { OfferRequestArray: OfferRequestArray.map(line => ({ ...line, endTime })) } });
};
const ticket = () => buy(DIGITAL_IRAQCINEMA);
const booster = () => buyBooster({ request: boosterOrder(701, { endTime }) });
const gift = () => sendDataGift(dataGiftBody({ amount: 10, source: '1', target: '2' }, endTime));
const downgrade = () => downgradePlan(downgradeOrder('1', {}));
const nextMonth = () =>
  changeNextMonth({
    nextMonthRequest: nextMonthOrder({ combinationId: '1' }, { expiryDate: endTime }),
    autoRequest: autoRenewalOrder(true, {}),
    isFromManageAddon: true,
  });

beforeEach(() => {
  jest.useFakeTimers();
  startStore({ ...signedIn, usageReducer: { lastUsage: { ...same } } });
  // With a token that can be renewed, a call could be sent again.
  setUserTokens(tokensFor('qead-xyfjsr'));
  servers.identity = () => [200, tokensFor('qead-xyfjsr')];
});

test.each<[string, order: [number, object] | undefined, usage: object, status: object]>([
  ['all was bought', undefined, usageWith('600', '600', '601'), { 600: 'SUCCESS', 601: 'SUCCESS' }],
  ['a part was bought', [504, {}], usageWith('600', '601'), { 600: 'FAIL', 601: 'SUCCESS' }],
])('add-ons without a clear answer: %s', async (_, order, usage, status) => {
  servers.gateway = ({ method }) => (method === 'get' ? [200, usage] : order);
  expect(await buy()).toMatchObject({ answer: { status } });
});

type Ending = { is: string; error?: unknown };
const told = ({ is, error }: Ending) => (isUnconfirmed(error) ? 'unconfirmed' : is);

test.each<[string, () => Promise<Ending>, [number, unknown] | undefined, usage: object | undefined, string]>([
  ['nothing was bought', buy, [500, {}], same, 'error'],
  ['it may yet be carried out', buy, undefined, same, 'unconfirmed'],
  ['a server on the way has lost the service', buy, [502, '<html>'], same, 'unconfirmed'],
  ['the service has said no', buy, [400, {}], usageWith('600', '601'), 'error'],
  ['the usage cannot be read', buy, [500, {}], undefined, 'unconfirmed'],
  ['money has gone for nothing that shows', buy, [500, {}], charged(same), 'unconfirmed'],
  ['a ticket does not show', ticket, [500, {}], same, 'unconfirmed'],
  ['a booster was paid for', booster, undefined, charged(usageWith('600', 'gift')), 'answer'],
  ['a gift is no booster', booster, [500, {}], usageWith('600', 'gift'), 'unconfirmed'],
  ['a gift has left', gift, undefined, { ...same, totalDataBalanceTransfered: 1024 }, 'answer'],
  ['an empty body is no downgrade', downgrade, [200, ''], same, 'error'],
  ['unless the usage shows one', downgrade, [200, ''], { ...same, combinationId: '1' }, 'answer'],
  ['whose id may be a number', downgrade, [200, ''], { ...same, combinationId: 1 }, 'answer'],
])('an order without a clear answer: %s', async (_, order, reply, usage, ending) => {
  servers.calls = [];
  servers.gateway = ({ method }) => (method === 'get' ? usage && [200, usage] : reply);
  expect(told(await order())).toBe(ending);
  expect(servers.calls.filter(({ method }) => method !== 'get')).toHaveLength(1);
});

test('what an earlier order has brought proves nothing', async () => {
  servers.gateway = () => [200, {}];
  await buy();
  servers.gateway = ({ method }) => (method === 'get' ? [200, usageWith('600', '600', '601')] : undefined);
  expect(told(await buy())).toBe('unconfirmed');
});

test.each<[string, [number, object] | undefined]>([
  ['answered', [200, {}]],
  ['lost', undefined],
])('after a sign-out no call follows an order that is %s', async (_, reply) => {
  servers.calls = [];
  servers.gateway = () => {
    dispatchAction(actionSignOut());
    return reply;
  };
  expect((await nextMonth()).is).toBe('void');
  await jest.runAllTimersAsync();
  expect(servers.calls.map(({ method }) => method)).toEqual(['put']);
});
