import { type Purchase, purchases } from '../additions';
import { type AddonProduct, cinema, cycleEndOf, findAddon, freshAddon, isTicket } from '../addons';
import { refuse } from '../answers';
import { MAIN_PLAN } from '../catalogue';
import { anything, json, listOf, number, oneOf, record, text } from '../fields';
import { addToHistory } from '../history';
import { mine, type Person } from '../person';
import { type Call, gateway, get, post } from '../routes';

const onSale = (id: string | number) => {
  const product = findAddon(id);
  return product && !product.isHidden ? product : refuse(400, `${id} is no add-on on sale`);
};

const CLASSES = { data: [20015, 'mbytes'], voice: [20022, 'minutes'], sms: [20006, 'none'] } as const;
const DINARS = 368;

/** The price query names an item by a number, and what it grants is negative. */
const priced = (id: string, price: number, grants: AddonProduct['grants'] = {}, cycleEnd?: Date) => {
  const line = (balanceClassId: number, quantityUnit: string, impactAmount: number) => ({
    balanceClassId,
    impactAmount,
    quantityUnit,
    balanceImpactOfferList: [{ catalogItemId: Number(id) }],
  });
  const granted = Object.entries(grants).map(([kind, amount]) => {
    const [balanceClass, unit] = CLASSES[kind as keyof typeof CLASSES];
    return line(balanceClass, unit, -amount);
  });
  return {
    balanceImpactGroupList: [
      { cycleEndTime: cycleEnd?.toISOString(), balanceImpactList: [line(DINARS, 'none', price)] },
      { balanceImpactList: granted },
    ],
  };
};

const pseudoSubscriber = json({
  ExecuteMode: oneOf('2'),
  user: record({ mtx_container_name: oneOf('MtxRequestUserCreate') }),
  roleArray: listOf(record({ externalId: oneOf('Owner') })),
  subscription: record({ mtx_container_name: oneOf('MtxRequestSubscriptionCreate') }),
  subscriptionOfferArray: listOf(
    record({ mtx_container_name: oneOf('MtxPurchasedOfferData'), catalogItemId: anything }),
  ),
});

export const addonPrices = gateway('productcatalog', [
  post('/product/catalog/price', pseudoSubscriber, ({ body }) => {
    const [topUp, plan, ...ids] = body.subscriptionOfferArray.map(({ catalogItemId }) => catalogItemId);
    if (topUp !== 27 || plan !== Number(MAIN_PLAN))
      refuse(400, 'a subscriber begins with the items 27 and 480');
    const addons = ids
      .map(onSale)
      .map(addon => priced(addon.id, addon.price, addon.grants, cycleEndOf(addon)));
    return { purchaseInfoArray: [priced('27', 0), priced(MAIN_PLAN, 10_000, { data: 5120 }), ...addons] };
  }),
]);

/** Nothing, for what renews itself. */
const endOf = (endTime: string) => (endTime.startsWith('65535-') ? undefined : new Date(endTime));

const holds = (person: Person, { id }: AddonProduct) =>
  person.addons.some(({ item, endsAt }) => item === id && (!endsAt || endsAt > new Date()));

const mayHave = (person: Person, product: AddonProduct, count: number) => {
  const { bought, limit, coupons } = cinema(person);
  if (person.plan?.status !== 'active') return false;
  if (isTicket(product)) return bought + count <= limit && count <= coupons;
  return !(['Daily add-on', 'Cug add-on'].includes(product.type) && holds(person, product));
};

const hand = (person: Person, product: AddonProduct, endTime: string) => {
  addToHistory(person, 'planEvents', { catalogId: product.id, amount: product.price });
  if (!isTicket(product)) return void person.addons.push(freshAddon(product, endOf(endTime)));
  cinema(person).bought++;
  cinema(person).coupons--;
};

const orderLines = listOf(
  record({
    planType: oneOf('ADD_ON'),
    offerType: text,
    CatalogItemId: number,
    endTime: text,
    Attr: record({ ChannelId: oneOf('USSD') }),
  }),
);

// The answer has one verdict for each item, so the lines of one item succeed or fail together.
const sell = ({ state, me, body }: Call<Purchase>) => {
  oneOf(me.user)(body.userId, 'userId');
  const lines = orderLines(body.OfferRequestArray, 'OfferRequestArray');
  const status: Record<string, string> = {};
  for (const product of new Set(lines.map(({ CatalogItemId }) => onSale(CatalogItemId)))) {
    const own = lines.filter(({ CatalogItemId }) => String(CatalogItemId) === product.id);
    const isSold =
      mayHave(me, product, own.length) &&
      state.book.buy(me, {
        type: 'ADD_ON',
        amount: product.price * own.length,
        details: { item: product.id },
      });
    if (isSold) own.forEach(({ endTime }) => hand(me, product, endTime));
    status[product.id] = isSold ? 'SUCCESS' : 'FAIL';
  }
  return { status };
};

const renewalLines = listOf(record({ CatalogItemId: text, endTime: text, resourceId: text }));

const switchRenewal = ({ me, body }: Call<Purchase>) => {
  const [{ CatalogItemId, endTime, resourceId }] = renewalLines(body.OfferRequestArray, 'OfferRequestArray');
  const addon = me.addons.find(
    ({ item }, index) => item === CatalogItemId && resourceId === `addon-${index}`,
  );
  (addon ?? refuse(400, `${resourceId} is no add-on ${CatalogItemId} of this line`)).endsAt = endOf(endTime);
  return { status: { [CatalogItemId]: 'SUCCESS' } };
};

purchases.ADD_ON = call => (call.body.autoRenew ? switchRenewal(call) : sell(call));

const ticket = (id: string) => isTicket(onSale(id)) || refuse(400, `${id} is no cinema ticket`);

export const cinemaTickets = gateway('promotion', [
  get('/digital/promotion/offer/redeemable/{0}', ({ params: [id], me }) => {
    ticket(id);
    return { assignedCouponCount: 1, availableCouponCount: cinema(me).coupons };
  }),
  get('/digital/promotion/eligibility/{0}?digitalPromotion={1}&catalogItemIds={2}', ({ params, me }) => {
    const [user, promotion, ids] = params;
    mine(user, me);
    oneOf('DIGITAL_IRAQCINEMA')(promotion, 'digitalPromotion');
    const { bought, limit } = cinema(me);
    return {
      eligible: bought + ids.split(',').map(ticket).length <= limit,
      promotionUsage: { maxUsagePerPlanCycle: limit, currentUsageForPlanCycle: bought },
    };
  }),
]);
