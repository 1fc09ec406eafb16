import { catalogueItems, purchases } from '../additions';
import { refuse } from '../answers';
import { listOf, number, oneOf, record, text } from '../fields';
import { addToHistory } from '../history';
import { verdict } from '../planning';

const DINARS = 368;
const KINDS = {
  data: { OfferType: 'Data booster', BalanceClassId: 20003, QuantityUnit: 'mbytes' },
  voice: { OfferType: 'VoiceBooster', BalanceClassId: 20007, QuantityUnit: 'minutes' },
  sms: { OfferType: 'SMSBooster', BalanceClassId: 20006, QuantityUnit: 'none' },
};

// id, kind, MB or minutes or messages, price. The catalogue keeps no order.
const table: [number, keyof typeof KINDS, number, number][] = [
  [701, 'data', 1024, 2000],
  [702, 'data', 512, 1250],
  [703, 'data', 10_240, 15_000],
  [704, 'data', 3072, 5000],
  [705, 'data', 2048, 100],
  [711, 'voice', 100, 2500],
  [712, 'voice', 50, 1500],
  [713, 'voice', 200, 4500],
  [721, 'sms', 50, 750],
  [722, 'sms', 250, 3000],
  [723, 'sms', 100, 1250],
];
const HIDDEN = 705;

catalogueItems.push(
  ...table.map(([id, kind]) => ({
    CatalogItemId: String(id),
    IsThresholdMet: 'true',
    TemplateAttr: { OfferType: KINDS[kind].OfferType },
    MetadataList: [{ Name: 'OfferDisplay', Value: id === HIDDEN ? 'No' : 'Yes' }],
  })),
);

const find = (wanted: string | number) => {
  const [id, kind, amount, price] =
    table.find(([known]) => known === Number(wanted) && known !== HIDDEN) ??
    refuse(400, `${wanted} is no booster on sale`);
  return { id, kind, amount, price };
};

// The price query: it names items by numbers, and what it grants is negative.
purchases.ALL = ({ body: { executeMode, OfferRequestArray } }) => {
  oneOf(2)(executeMode, 'executeMode');
  oneOf(1, 2, 3, 4)(OfferRequestArray.length, 'the number of lines');
  const PurchaseInfoArray = OfferRequestArray.map(({ CatalogItemId }) => {
    const { id, kind, amount, price } = find(CatalogItemId);
    const { BalanceClassId, QuantityUnit } = KINDS[kind];
    const BalanceImpactOfferList = [{ CatalogItemId: id }];
    const impacts = [
      { BalanceClassId: DINARS, ImpactAmount: price, QuantityUnit: 'none', BalanceImpactOfferList },
      { BalanceClassId, ImpactAmount: -amount, QuantityUnit, BalanceImpactOfferList },
    ];
    return { BalanceImpactGroupList: impacts.map(impact => ({ BalanceImpactList: [impact] })) };
  });
  return { Result: 0, PurchaseInfoArray };
};

const order = record({
  executeMode: oneOf(0),
  OfferRequestArray: listOf(record({ planType: oneOf('BOOSTER'), CatalogItemId: number, endTime: text })),
});

purchases.BOOSTER = ({ state, me, body }) => {
  const verdicts = order(body, 'body').OfferRequestArray.map(({ CatalogItemId }) => {
    const { id, kind, amount, price } = find(CatalogItemId);
    if (!state.book.buy(me, { type: 'BOOSTER', amount: price, details: body })) return verdict(id, false);
    const { total, left } = me.boosters[kind] ?? { total: 0, left: 0 };
    me.boosters = { ...me.boosters, [kind]: { total: total + amount, left: left + amount } };
    addToHistory(me, 'planEvents', { catalogId: String(id), planName: KINDS[kind].OfferType, amount: price });
    return verdict(id, true);
  });
  return { status: Object.assign({}, ...verdicts.map(({ status }) => status)) };
};
