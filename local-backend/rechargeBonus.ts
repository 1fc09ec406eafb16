// What a top-up earns, by its amount and the way it is paid. All in IQD.

const bands = [
  { label: '0-5k', upTo: 5000, VOUCHER: 250, WALLET: 300, CARD: 500 },
  { label: '5-10k', upTo: 10_000, VOUCHER: 500, WALLET: 600, CARD: 800 },
  { label: '10-25k', upTo: 25_000, VOUCHER: 1000, WALLET: 1500, CARD: 2000 },
  { label: '50k+', upTo: Infinity, VOUCHER: 2500, WALLET: 3000, CARD: 4000 },
];

const METHODS = ['VOUCHER', 'WALLET', 'CARD'] as const;

export const rechargeBonus = (amount: number, method: (typeof METHODS)[number]) =>
  bands.find(({ upTo }) => amount <= upTo)![method];

const table = (['label', ...METHODS] as const)
  .map(row => [row, ...bands.map(band => band[row])].join(','))
  .join(';');

/** The product catalogue's item that tells of the bonuses. */
export const topUpItem = {
  CatalogItemId: '27',
  TemplateAttr: { OfferType: 'Topup' },
  MetadataList: [{ Name: 'RechargeBonus', Value: table }],
  Description: 'Top-up',
};
