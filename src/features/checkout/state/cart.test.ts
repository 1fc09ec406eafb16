import { actionUserForgotten } from '@/services/state/signOut';
import { servers, tokensFor } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { readCart } from './cart';
import { checkoutSummaryRequest } from './summary';

test('a summary without a cart is a failure, and no order', async () => {
  startStore();
  servers.identity = ({ client_id }) => [200, tokensFor(client_id)];
  servers.gateway = () => [200, { deliveryType: 'HOME_DELIVERY', cartDTO: null }];
  expect((await checkoutSummaryRequest({ userId: 'user' })).is).toBe('error');
});

test('the plan of a summary names its offers as their catalogue does', async () => {
  startStore();
  servers.identity = ({ client_id }) => [200, tokensFor(client_id)];
  const cartWith = (catalogItemIds: unknown[]) => ({
    cartDTO: { items: [{ productType: 'PLAN', productDetail: { offers: [{ catalogItemIds }] } }] },
  });
  servers.gateway = () => [200, cartWith([574])];
  expect(await checkoutSummaryRequest({ userId: 'user' })).toMatchObject({ answer: cartWith(['574']) });
});

test('a cart that comes after its journey was left is dropped', async () => {
  const store = startStore();
  servers.identity = ({ client_id }) => [200, tokensFor(client_id)];
  servers.gateway = () => {
    store.dispatch(actionUserForgotten({}));
    return [200, { userId: 'former', items: [] }];
  };

  expect((await readCart('former')).is).not.toBe('answer');
  expect(store.getState().cartServiceReducer.cartResponse).toBeNull();
});
