import { checkValidAmount } from './amount/amountField';
import { bonusFor, readBonusTable } from './state/rechargeBonus';

const tableOf = (Value: string) =>
  readBonusTable({
    Results: [
      {
        CatalogItemId: '27',
        TemplateAttr: { OfferType: 'Topup' },
        MetadataList: [{ Name: 'RechargeBonus', Value }],
      },
    ],
  });

const BONUSES = ';Voucher,1,2,3,4;Wallet,10,20,30,40;Card,100,200,300,400';

test.each([
  ['Band,0-4k,5-10k,10-15k,15k+' + BONUSES, 4000, 'voucher', 1],
  ['Band,0-4k,5-10k,10-15k,15k+' + BONUSES, '4001', 'wallet', 20],
  ['Band,0-4k,5-10k,10-15k,15k+' + BONUSES, 15_000, 'card', 300],
  ['Band,0-4k,5-10k,10-15k,15k+' + BONUSES, 100_000, 'card', 400],
  ['Band,10k,4k' + BONUSES, 3000, 'card', 100],
  ['Band,lots,10k' + BONUSES, 3000, 'card', 200],
  ['Band,4k,10k' + BONUSES, 10_001, 'card', 0],
  ['Band,4k;Voucher,1', 1000, 'card', 0],
  ['', 1000, 'card', 0],
] as const)('by the table %p, %p by %s earns %p', (text, amount, channel, bonus) => {
  expect(bonusFor(tableOf(text), amount, channel)).toBe(bonus);
});

test.each([
  ['999', 0, 'Minimum top-up amount is 1,000 IQD'],
  ['1000', 0, undefined],
  ['5000', 7500, 'You need at least 7,500 IQD'],
  ['700', 500, 'You need at least 1,000 IQD'],
  ['100000', 0, undefined],
  ['100001', 0, 'Maximum top-up amount is 100,000 IQD'],
])('%p IQD with %p required: %p', (digits, required, error) => {
  expect(checkValidAmount(digits, required)?.text).toBe(error);
});
