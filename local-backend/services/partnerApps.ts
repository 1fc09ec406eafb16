import { purchases } from '../additions';

purchases.OFFER = ({ me, body }) => {
  const ids = body.OfferRequestArray.map(({ CatalogItemId }) => String(CatalogItemId));
  me.activeOffers = [...(me.activeOffers ?? []), ...ids];
  me.promotions = me.promotions.filter(promotion => promotion !== 'apps');
  return { status: Object.fromEntries(ids.map(id => [id, 'SUCCESS'])) };
};
