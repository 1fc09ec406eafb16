import { readBonusTable } from '@/features/topUp/state/rechargeBonus';
import { cartWithCredit, NO_CREDIT, typedCredit } from './creditChoice';

const bandsOf = (Value: string) =>
  readBonusTable({
    Results: [
      {
        CatalogItemId: '27',
        TemplateAttr: { OfferType: 'Topup' },
        MetadataList: [{ Name: 'RechargeBonus', Value }],
      },
    ],
  });

const bands = bandsOf('Band,0-5k,10k,10-15k,50k+;Voucher,250,500,750,2500');
const cart = {
  couponCode: 'SAVE20',
  items: [{ productType: 'PLAN' }, { productType: 'TOP_UP', priceMrp: 1000 }],
};

test('a tile has the upper end of its band, the open one its start', () => {
  expect(bands.map(({ bound }) => bound)).toEqual([5000, 10_000, 15_000, 50_000]);
});

test.each([
  [typedCredit('5000'), bands, 'Top-up 0-5k', 250],
  [typedCredit('5001'), bands, 'Top-up 10k', 500],
  [typedCredit('99000'), bands, 'Top-up 50k+', 2500],
  [typedCredit('99000'), bands.slice(0, 2), 'Top-up 10k', 500],
  [typedCredit('3000'), readBonusTable(null), 'Top-up 3000', 0],
  [{ ...NO_CREDIT, suggestedPlanIndex: 2, price: 15_000 }, bands, 'Top-up 10-15k', 750],
])('credit %# takes its band and replaces the earlier one', (choice, table, planName, discount) => {
  expect(cartWithCredit(cart, choice, table)).toMatchObject({
    couponCode: '',
    items: [{ productType: 'PLAN' }, { priceMrp: choice.price, productDetail: { planName }, discount }],
  });
});

test('without a choice the earlier credit is taken out', () => {
  expect(cartWithCredit(cart, NO_CREDIT, bands).items).toEqual([{ productType: 'PLAN' }]);
});
