import { FRIENDS } from '../addons';
import { gateway, get } from '../routes';

const addons = [
  {
    externalId: 'PENDRA_ADDON',
    offerDisplay: true,
    catalogItemId: FRIENDS,
    price: 5000,
    enName: 'Pendra',
    arName: 'بندرا',
    kuName: 'پێندرا',
  },
];

/** What a newcomer can order together with his plan. */
export const onboardingAddons = gateway('productcatalog/cache', [
  get('/product/catalog/v3?type=ADD_ON&externalIds={0}', ({ params: [ids] }) => ({
    addons: addons.filter(({ externalId }) => ids.split(',').includes(externalId)),
  })),
]);
