import { buyAddons } from '@/features/addons/addonOrder';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';

const usageWith = (...items: string[]) => ({
  plan: { planDetails: items.map(parentCatalogItemId => ({ parentCatalogItemId, total: 1024 })) },
});
const buy = () =>
  buyAddons({ request: { OfferRequestArray: [{ CatalogItemId: 600 }, { CatalogItemId: 601 }] } });

beforeAll(() => void jest.spyOn(console, 'log').mockImplementation());
beforeEach(() => void startStore({ ...signedIn, usageReducer: { lastUsage: usageWith('600') } }));

test.each<[string, order: [number, object] | undefined, usage: object | undefined, status?: object]>([
  ['all was bought', undefined, usageWith('600', '600', '601'), { 600: 'SUCCESS', 601: 'SUCCESS' }],
  ['a part was bought', [504, {}], usageWith('600', '601'), { 600: 'FAIL', 601: 'SUCCESS' }],
  ['nothing was bought', undefined, usageWith('600')],
  ['the usage cannot be read', undefined, undefined],
  ['the service has said no', [400, {}], usageWith('600', '601')],
])('an order without a clear answer: %s', async (...[, order, usage, status]) => {
  servers.gateway = ({ method }) => (method === 'get' ? usage && [200, usage] : order);
  expect(await buy()).toMatchObject(status ? { answer: { status } } : { is: 'error' });
});

test('what an earlier order has brought proves nothing', async () => {
  servers.gateway = () => [200, {}];
  await buy();
  servers.gateway = ({ method }) => (method === 'get' ? [200, usageWith('600', '600', '601')] : undefined);
  expect((await buy()).is).toBe('error');
});
