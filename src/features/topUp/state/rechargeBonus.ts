import type { ProductCatalogue } from '@/features/catalogue/state/catalogue';
import { type PaymentMethod, TOPUP_PRODUCT_CATALOG_ITEM_ID } from '@/services/constants/products';

/** A courier comes only with a SIM. */
export type TopUpWay = Exclude<PaymentMethod, 'cod'>;

/** A range of top-up amounts, and the bonus that each way of paying earns in it. All in IQD. */
type BonusBand = Record<TopUpWay, number> & {
  /** As the catalogue writes it: "0-5k", "10k" or "50k+". */
  label: string;
  /** Its upper end; of the open band, where it starts. */
  bound: number;
  isOpen: boolean;
};

export type RechargeBonusTable = BonusBand[];

const LABEL = /^(?:[\d.]+k?-)?(\d+(?:\.\d+)?)k?(\+?)$/;

/** The bands of the catalogue's top-up item, in their order; none without it. */
export const readBonusTable = (catalogue: ProductCatalogue | null | undefined): RechargeBonusTable => {
  const item = catalogue?.Results?.find(
    ({ CatalogItemId, TemplateAttr }) =>
      TemplateAttr?.OfferType === 'Topup' && String(CatalogItemId) === TOPUP_PRODUCT_CATALOG_ITEM_ID,
  );
  const text = item?.MetadataList?.find(({ Name }) => Name === 'RechargeBonus')?.Value ?? '';
  const [labels, ...bonuses] = text.split(';').map(row => row.split(',').slice(1));

  return labels.flatMap((label, index) => {
    const [, thousands, plus] = LABEL.exec(label.trim()) ?? [];
    if (!thousands) return [];
    const [voucher, wallet, card] = [0, 1, 2].map(row => Number(bonuses[row]?.[index]) || 0);
    return { label, bound: Number(thousands) * 1000, isOpen: Boolean(plus), voucher, wallet, card };
  });
};

/** The place of the first band that takes the amount, or -1. */
export const getBonusIndex = (table: RechargeBonusTable, amount: number | string) =>
  table.findIndex(({ bound, isOpen }) => Number(amount) <= (isOpen ? Infinity : bound));

export const bonusFor = (table: RechargeBonusTable, amount: number | string, way: TopUpWay) =>
  table[getBonusIndex(table, amount)]?.[way] ?? 0;

export const bonusForVouchers = (table: RechargeBonusTable, vouchers: { price?: number | string }[]) =>
  vouchers.reduce((sum, { price }) => sum + bonusFor(table, price ?? 0, 'voucher'), 0);
