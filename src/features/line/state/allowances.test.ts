import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { readAllowances } from './allowances';
import type { UsageLine } from './usage';

const catalogue: ProductCatalogueItem[] = [
  { CatalogItemId: '480', TemplateAttr: { OfferType: 'Base' } },
  {
    CatalogItemId: '610',
    TemplateAttr: { OfferType: 'Roam add-on' },
    MetadataList: [{ Name: 'enName', Value: 'Travel' }],
  },
];

const byob = (className: string, total: number, consumed: number): UsageLine => ({
  parentName: 'BYOB',
  parentCatalogItemId: '480',
  className,
  total: String(total),
  consumed: String(consumed),
});
const data = (totalGb: number, leftGb: number) => byob('Data - Generic', totalGb * 1024, leftGb * 1024);

const read = (planDetails: UsageLine[]) => readAllowances({ plan: { planDetails } }, catalogue);

test.each([
  [10, 2, '10', 2],
  [10, -1, '10', 0],
  [0.5, 0.25, '0.5', 0.25],
  [9000, 1, '9000', 1],
  [9001, 1, '-1', 1],
  [11001, 1, '-2', 1],
])('%d GB with %d GB left', (total, left, shownTotal, shownLeft) => {
  expect(read([data(total, left)]).byop.data).toMatchObject({ total: shownTotal, consumed: shownLeft });
});

test('gifts add up, those of voice and SMS only while nobody sells them', () => {
  const gift = (parentName: string, total: number, consumed: number, parentCatalogItemId = 'gift') => ({
    parentName,
    parentCatalogItemId,
    total: String(total),
    consumed: String(consumed),
  });
  const { boosters } = read([
    gift('Local Voice Asset', 60, 10.5),
    gift('Local Voice Asset', 30, 30),
    gift('Local Voice Asset', 30, 30, '480'),
    gift('Booster Local Data', 1000, 500, '480'),
    gift('Booster Local Data', 24, 20),
  ]);
  expect(boosters).toMatchObject({
    totalVoiceBooster: 90,
    remainingVoiceBooster: 40.5,
    totalDataBooster: 1024,
    remaingDataBooster: 520,
  });
});

test('the allowances of an add-on for abroad stand together', () => {
  const roaming = (parentResourceId: string, className: string) => ({
    parentCatalogItemId: '610',
    parentResourceId,
    className,
  });
  const { internationalAddonsList, addonList } = read([
    roaming('20', 'Data'),
    roaming('3', 'Data'),
    roaming('20', 'Voice'),
  ]);
  expect(addonList).toEqual([]);
  expect(internationalAddonsList.map(({ data: lines }) => lines.map(line => line.parentResourceId))).toEqual([
    ['3'],
    ['20', '20'],
  ]);
});
