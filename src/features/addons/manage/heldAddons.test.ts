import { usageDataMapper } from './heldAddons';
import { getBalanceText } from './texts';

test('a usage line without amounts counts as none', () => {
  const usage = { plan: { planDetails: [{ parentCatalogItemId: '612', className: 'Text' }] } };
  const Results = [{ CatalogItemId: '612', TemplateAttr: { OfferType: 'Roam add-on' } }];
  const [{ data }] = usageDataMapper(usage, { Results }).intlAddonMappingArray;
  expect(getBalanceText(data[0].className, data[0].consumed, data[0].total)).toBe('0 out of 0 SMS');
});
