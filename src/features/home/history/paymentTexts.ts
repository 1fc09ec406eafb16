import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { getPlanNameAndDescription } from '@/features/line/state/activeAddons';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { MAIN_PLAN_ITEM, SERVICE_FEE_ITEM } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { inDinars } from '@/services/format/prices';
import type { PaymentEvent } from '../state/dashboard';
import type { PaymentKind, PaymentRow } from './paymentList';

/** The catalogue's items by their id. */
export type CatalogueIndex = Map<string, ProductCatalogueItem>;

const VIP_NUMBER = '514';
const PLAN_ITEMS = [MAIN_PLAN_ITEM, SERVICE_FEE_ITEM];

const vendors: Record<string, TextKey> = {
  Movra: 'movra',
  Credit: 'credit_card',
  Voucher: 'voucher',
  REFUND: 'refund',
  Cash: 'cash',
};

const getTextFromVendorId = (vendorId = '') =>
  Object.hasOwn(vendors, vendorId) ? strings(vendors[vendorId]) : vendorId;

const usageTypes: Record<string, Record<string, TextKey>> = {
  INTERNATIONAL: { TEXT: 'paygo_settings_intl_sms', VOICE: 'paygo_settings_intl_voice' },
  ROAMING: {
    TEXT: 'paygo_settings_roam_sms',
    VOICE: 'paygo_settings_roam_voice',
    DATA: 'paygo_settings_roam_data',
  },
  LOCAL: {
    TEXT: 'paygo_settings_local_sms',
    VOICE: 'paygo_settings_local_voice',
    DATA: 'paygo_settings_local_data',
  },
};

const getUsageTypeText = ({ planType = '', planName = '' }: PaymentEvent) => {
  if (planType === 'VAS') return strings('paygo_settings_local_vas');
  if (!Object.hasOwn(usageTypes, planType)) return 'Unknown';
  const names = usageTypes[planType];
  return Object.hasOwn(names, planName) ? strings(names[planName]) : '';
};

const getTopUpTitle = ({ catalogId, vendorId }: PaymentEvent) => {
  if (String(catalogId) === VIP_NUMBER)
    return strings(vendorId === 'VIPDiscount' ? 'vip_number_discount' : 'vip_number');
  if (vendorId === 'Promotion') return strings('dashboard_promotion_discount');
  if (vendorId === 'TOPUP') return strings('referrer_reward');
  return formate(strings('dashboard_topup_event_text'), getTextFromVendorId(vendorId));
};

const getPlanTitle = ({ catalogId, planName = '' }: PaymentEvent, catalogue: CatalogueIndex) => {
  if (PLAN_ITEMS.includes(String(catalogId))) return strings('dashboard_payment_event_byop');
  const item = catalogue.get(String(catalogId));
  return getPlanNameAndDescription(item?.MetadataList).planName || planName;
};

const isTransfer = ({ creditTransferAmount }: PaymentEvent) => Boolean(Number(creditTransferAmount));

const titles: Partial<Record<PaymentKind, TextKey>> = {
  vedizAruvur: 'vediz_aruvur_tickets',
  sellingPin: 'd_vouchers',
  bonus: 'dashboard_payments_events_bonus',
  simSwap: 'dashboard_sim_swap',
  planDowngrade: 'dashboard_plan_downgrade',
  promo: 'promo_code',
  referrer: 'referrer_reward',
  paygoRefund: 'dashboard_paygo_refund',
};

export const getEventTitle = (row: PaymentRow, catalogue: CatalogueIndex) => {
  const { type, planType, vendorId } = row;
  if (type === 'topup') return getTopUpTitle(row);
  if (vendorId === 'ESIM_FEE') return strings('checkout_summary_esim_esim_text');
  if (type === 'plan') return getPlanTitle(row, catalogue);
  if (type === 'credit')
    return strings(
      isTransfer(row)
        ? 'dashboard_payments_events_credit_transferred'
        : 'dashboard_payments_events_credit_received',
    );
  if (type === 'paygo')
    return planType === 'VAS' ? getUsageTypeText(row) : formate(strings('paygo'), getUsageTypeText(row));
  return strings(titles[type]!);
};

/** The names of the drawings. */
type PaymentIcon =
  | 'addon'
  | 'voucherIcon'
  | 'DashboardCredit'
  | 'DashboardBonus'
  | 'paygoSpent'
  | 'DashboardSIMSwap'
  | 'DashboardPlanDowngrade'
  | 'wallet'
  | 'cash';

const icons: Partial<Record<PaymentKind, PaymentIcon>> = {
  plan: 'addon',
  vedizAruvur: 'addon',
  sellingPin: 'voucherIcon',
  credit: 'DashboardCredit',
  bonus: 'DashboardBonus',
  promo: 'DashboardBonus',
  paygo: 'paygoSpent',
  paygoRefund: 'paygoSpent',
  simSwap: 'DashboardSIMSwap',
  planDowngrade: 'DashboardPlanDowngrade',
};

export const getPaymentEventIcon = ({ type, vendorId }: PaymentRow): PaymentIcon =>
  icons[type] ?? (type === 'topup' && vendorId === 'Movra' ? 'wallet' : 'cash');

const numberOf = (amount: PaymentEvent['amount']) => Number(amount) || 0;

const formatPrice = (value: number, isNegative = false) => {
  const amount = Math.abs(Math.ceil(value));
  return inDinars(isNegative ? -amount : amount);
};

const isVipNumberFee = ({ catalogId, vendorId }: PaymentEvent) =>
  String(catalogId) === VIP_NUMBER && vendorId !== 'VIPDiscount' && vendorId !== 'REFUND';

/** What was paid is negative, what was received is not. */
export const getEventAmount = (row: PaymentRow) => {
  switch (row.type) {
    case 'topup':
      return formatPrice(numberOf(row.currencyGrant), isVipNumberFee(row));
    case 'paygoRefund':
      return formatPrice(numberOf(row.impactAmount));
    case 'bonus':
      return formatPrice(numberOf(row.bonusAmountRecieved));
    case 'paygo':
      return formatPrice(numberOf(row.paygoAmount), true);
    case 'promo':
    case 'referrer':
      return formatPrice(numberOf(row.amount));
    case 'planDowngrade':
      return formatPrice(numberOf(row.amountCredited));
    case 'credit':
      return isTransfer(row)
        ? formatPrice(numberOf(row.creditTransferAmount) + numberOf(row.serviceFee), true)
        : formatPrice(numberOf(row.creditRecievedAmount));
    default:
      return formatPrice(numberOf(row.amount), true);
  }
};
