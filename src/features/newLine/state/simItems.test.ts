import { AppStorage } from '@/services/storage/AppStorage';
import { servers, tokensFor } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { addSelectedSimOptionToCart } from './simItems';

const catalogue = ['sim', 'esim', 'sim-in-store', 'esim-in-store'].map((code, price) => ({
  code,
  catalogItemId: code,
  price,
}));
const plan = { productType: 'PLAN', productId: '2' };
const cart = { userId: 'newcomer', items: [{ productType: 'SIM', productDetail: { eSIM: 'true' } }, plan] };

const saves = () =>
  servers.calls.filter(({ method }) => method === 'post').map(({ body }) => JSON.parse(body));

const serve = (failing?: string) => {
  startStore();
  AppStorage.setUserId('newcomer');
  servers.calls = [];
  servers.identity = ({ client_id }) => [200, tokensFor(client_id)];
  servers.gateway = ({ address }) => {
    if (failing && address.endsWith(failing)) return [500];
    return [200, address.endsWith('/product/sim') ? catalogue : cart];
  };
};

test.each([
  [false, 'ESIM', 'HOME_DELIVERY', 'sim', 0, 'false'],
  [false, null, 'STORE_PICKUP', 'sim-in-store', 2, 'false'],
  [true, 'SIM', 'HOME_DELIVERY', 'sim', 0, 'false'],
  [true, 'ESIM', 'HOME_DELIVERY', 'esim', 1, 'true'],
  [true, 'ESIM', 'STORE_PICKUP', 'esim-in-store', 3, 'true'],
] as const)(
  'eSIM offered: %s, chosen: %s, %s',
  async (isOffered, chosen, method, productId, finalPrice, eSIM) => {
    serve();
    await AppStorage.setIsEsimEnabled(isOffered);
    expect(await addSelectedSimOptionToCart(method, chosen)).toBe(true);
    expect(saves()).toMatchObject([
      { userId: 'newcomer', items: [plan, { productId, finalPrice, productDetail: { eSIM } }] },
    ]);
  },
);

test.each([
  ['/cart/newcomer/items', 0],
  ['/product/sim', 0],
  ['/cart/items', 1],
])('when %s fails, no SIM counts as saved', async (failing, sent) => {
  serve(failing);
  expect(await addSelectedSimOptionToCart('HOME_DELIVERY', 'SIM')).toBe(false);
  expect(saves()).toHaveLength(sent);
});
