import { catalogueItems } from '../additions';
import { addonItems, cinemaItems } from '../addons';
import { refuse } from '../answers';
import { bundleOffers, MAIN_PLAN, monthly, threeMonths, weeklyTrial } from '../catalogue';
import { topUpItem } from '../rechargeBonus';
import { gateway, get } from '../routes';

const planOf = (cyclePeriodInterval: string, combinations: object[]) => ({
  catalogItemId: MAIN_PLAN,
  cycleOffsetType: '2',
  cyclePeriodInterval,
  combinations,
});

const basics = [
  {
    CatalogItemId: MAIN_PLAN,
    TemplateAttr: { OfferType: 'Base' },
    MetadataList: [
      { Name: 'ByobCombinations', Value: JSON.stringify(monthly) },
      { Name: 'LongTermCombinations', Value: JSON.stringify(threeMonths) },
    ],
    Description: 'Build your own plan',
  },
  topUpItem,
  ...addonItems,
  ...Object.values(bundleOffers)
    .flatMap(({ offers }) => offers)
    .map(({ catalogItemId }) => ({
      CatalogItemId: catalogItemId,
      TemplateAttr: { OfferType: 'Bundle offer' },
      MetadataList: [],
    })),
];

/** The whole catalogue. An item that a feature adds takes the place of one with the same id. */
const items = () => [
  ...new Map([...basics, ...catalogueItems].map(item => [item.CatalogItemId, item])).values(),
];

export const productCatalogue = gateway('productcatalog', [
  get('/product/catalog', () => ({ Results: items() })),
  get('/product/catalog/{0}', ({ params: [msisdn], me }) => {
    if (msisdn !== me.phoneNo) return refuse(403, 'the catalogue of somebody else');
    return { Results: me.promotions.includes('cinema') ? [...items(), ...cinemaItems] : items() };
  }),
]);

export const cachedProductCatalogue = gateway('productcatalog/cache', [
  get('/product/catalog', () => ({ Results: items() })),
  get('/product/catalog/v3?type=PLAN', () => ({
    productInfoList: [planOf('30', monthly), planOf('90', threeMonths), planOf('7', [weeklyTrial])],
  })),
  get('/product/catalog/bundle/offer', () => ({ bundleOffers })),
]);
