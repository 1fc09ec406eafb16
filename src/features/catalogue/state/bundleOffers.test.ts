import { createOfferSetFromOffer, getIncludedOffers } from './bundleOffers';

describe('the partner apps of a plan', () => {
  const offers = (...ids: string[]) => ({ offers: ids.map(catalogItemId => ({ catalogItemId })) });
  const catalogue = { bundleOffers: { 10: offers('001'), 8: offers('574', '575', '576'), 9: offers('580') } };
  const allowances = [
    { groupId: 10, catalogItemIds: ['001'], maxOfferAllowed: 1 },
    { groupId: 9, catalogItemIds: ['580'], maxOfferAllowed: 0 },
    { groupId: 8, catalogItemIds: ['576', '574'], maxOfferAllowed: 1 },
  ];

  it.each([
    ['JOIN_QELO', ['574', '576', '001']],
    ['QELO_SIM', ['574', '576']],
  ])('in the journey %s are %j', (journey, ids) => {
    expect(createOfferSetFromOffer(allowances, journey)).toEqual({
      offerSet: new Set(ids),
      groupIdArray: ['10', '9', '8'],
    });
    expect(
      getIncludedOffers(catalogue, allowances, journey).map(({ catalogItemId }) => catalogItemId),
    ).toEqual(ids);
  });
});
